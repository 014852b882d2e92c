import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash, FilterTimePatient } from '@/core/dates';
import { DatePicker, type DatePickerMode, toNativeText, withNativeText } from '@/platform/datePicker';
import { Touchable } from '../buttons/Touchable';
import { InputComponent } from '../fields/InputComponent';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { fill, middle, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';
import { readDate, readTime } from './readMoment';

interface TypedMomentProps {
  mode: DatePickerMode;
  title?: string;
  label: string;
  value: Date | undefined;
  openedOn: Date;
  /** Shown in place of the value until somebody types. */
  shownText?: string;
  earliest?: Date;
  /** The latest date allowed, computed from the present moment. */
  latest?: (now: Date) => Date;
  disabled?: boolean;
  validity?: boolean;
  /** Makes the field as narrow as its text, like the button that phones show. */
  isButton?: boolean;
  onChange: (date: Date) => void;
}

interface Form {
  read: (text: string) => string | undefined;
  write: (date: Date) => string;
  length: number;
  width: number;
  what: string;
  opener: string;
  icon: GlyphName;
}

const FORMS: Record<DatePickerMode, Form> = {
  date: {
    read: readDate,
    write: FilterDatePatientSlash,
    length: 10,
    width: 120,
    what: 'une date (JJ/MM/AAAA)',
    opener: 'Calendrier',
    icon: 'calendar-alt',
  },
  time: {
    read: readTime,
    write: FilterTimePatient,
    length: 5,
    width: 76,
    what: 'une heure (HH:MM)',
    opener: 'Horloge',
    icon: 'clock',
  },
};

/** For browsers: a date or a time of day, typed in French or chosen in the browser's own picker. */
export function TypedMoment(props: TypedMomentProps) {
  const {
    mode,
    title,
    label,
    value,
    openedOn,
    earliest,
    latest,
    disabled,
    validity = true,
    isButton,
    onChange,
  } = props;
  const form = FORMS[mode];
  const [typed, setTyped] = useState<string>();
  const [refusal, setRefusal] = useState('');
  const [isOpen, setIsOpen] = useState(false);
  const [drawnAt, setDrawnAt] = useState(() => new Date());

  const written = value ? form.write(value) : '';
  const shown = typed ?? props.shownText ?? written;

  const findRefusal = (moment: string | undefined) => {
    if (!moment) return `Veuillez saisir ${form.what}.`;
    const last = latest?.(new Date());
    if (last && moment > toNativeText(last, mode)) return `La date ne peut pas être après le ${form.write(last)}.`;
    if (earliest && moment < toNativeText(earliest, mode))
      return `La date ne peut pas être avant le ${form.write(earliest)}.`;
    return '';
  };

  const take = (text: string) => {
    const moment = form.read(text);
    const refused = findRefusal(moment);
    setRefusal(refused);
    if (!refused && moment && !(value && moment === toNativeText(value, mode))) {
      onChange(withNativeText(openedOn, moment, mode));
    }
  };

  const change = (text: string) => {
    setTyped(text);
    const isPasted = text.length > shown.length + 1;
    if (isPasted || text.length === form.length) take(text);
    else setRefusal('');
  };

  // Leaving the field shows the stored date again: no other date than the one that will be sent may stay visible.
  const leave = () => {
    if (typed && !refusal) take(typed);
    setTyped(undefined);
  };

  const open = () => {
    setDrawnAt(new Date());
    setIsOpen(true);
  };

  return (
    <View style={[styles.line, disabled && styles.disabled]}>
      <View style={isButton ? { width: form.width } : fill} onBlur={leave}>
        <InputComponent
          {...(title === undefined ? { label } : { title })}
          value={shown}
          disabled={disabled}
          validity={validity && !refusal}
          errorMessage={refusal}
          inputStyle={isButton && styles.button}
          onChange={change}
        />
      </View>
      <Touchable
        label={form.opener}
        disabled={disabled}
        onPress={open}
        style={[styles.opener, title !== undefined && styles.underTitle]}
      >
        <Glyph name={form.icon} size={20} color={TEXT_GREY} />
      </Touchable>
      <DatePicker
        label={label}
        mode={mode}
        value={openedOn}
        minDate={earliest}
        maxDate={latest?.(drawnAt)}
        isDisabled={disabled}
        isOpen={isOpen}
        onPick={(date) => {
          setRefusal('');
          setTyped(undefined);
          onChange(date);
        }}
        onClose={() => setIsOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { ...row, alignItems: 'flex-start' },
  opener: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE, marginTop: 10 },
  underTitle: { marginTop: 28 },
  button: {
    padding: 8,
    borderBottomWidth: 0,
    borderRadius: 5,
    fontSize: 16,
    fontWeight: 'bold',
    color: COLORS.PRIMARY_COLOR,
    backgroundColor: '#F3F3F3',
  },
  disabled: { opacity: 0.5 },
});
