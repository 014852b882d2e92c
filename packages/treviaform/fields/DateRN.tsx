import dayjs, { type Dayjs } from 'dayjs';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useStyles } from '../look/hooks';
import { useKit } from '../look/kit';
import { colors, PLACEHOLDER_COLOR, TOUCH_SIZE } from '../look/styles';
import {
  checkBounds,
  DATE_CONTROLS,
  type DateStep,
  generateDaysForMonthAndYear,
  generateYearList,
  isDateControl,
  monthList,
  readDay,
  readInstant,
  STEP_TITLES,
} from '../base/date.rules';
import { enter, type FieldProps, getUnderline } from './fieldProps';

function listChoices(step: DateStep, built: Dayjs, min?: string, max?: string): { text: string; value: number }[] {
  if (step === 'month') return monthList.map((text, value) => ({ text, value }));
  const texts =
    step === 'year'
      ? generateYearList(readDay(min)?.year(), readDay(max)?.year()).map(String)
      : generateDaysForMonthAndYear(monthList[built.month()], String(built.year()));
  return texts.map((text) => ({ text, value: Number(text) }));
}

/** Chooses a date, or a date and a time in two windows. Each choice is stored at once. */
export function DateRN({ field, state, label }: FieldProps) {
  const { Dialog, TimePicker, Touchable } = useKit();
  const styles = useStyles();
  const [index, setIndex] = useState(-1);

  const control = isDateControl(field.varOptions.control) ? field.varOptions.control : 'datebox';
  const { steps, format } = DATE_CONTROLS[control];
  const step: DateStep | undefined = steps[index];
  const [min, max] = [field.read('@minDate'), field.read('@maxDate')];
  const instant = readInstant(state.currentValue);
  const built = instant ?? dayjs(0);
  const text = instant?.format(format) ?? (state.currentValue || 'Choisissez une date');
  const close = () => setIndex(-1);

  const pick = (picked: Dayjs) => {
    enter(field, String(picked.valueOf()), 'DateRN');
    field.setError(checkBounds(picked, control, min, max));
    setIndex(index + 1);
  };

  return (
    <View>
      <Touchable
        label={`${label} : ${text}`}
        disabled={state.isReadOnly}
        onPress={() => setIndex(0)}
        style={[own.opener, getUnderline(state, styles)]}
      >
        <Text style={[styles.text, !state.currentValue && own.placeholder]}>{text}</Text>
      </Touchable>
      {step === 'time' && (
        <TimePicker
          label={STEP_TITLES.time}
          value={built.toDate()}
          onPick={(date) => pick(dayjs(date).millisecond(0))}
          onClose={close}
        />
      )}
      {step && step !== 'time' && (
        <Dialog title={STEP_TITLES[step]} onClose={close}>
          <View key={step} style={own.choices}>
            {listChoices(step, built, min, max).map((choice) => (
              <Touchable
                key={choice.value}
                label={choice.text}
                onPress={() => pick(built.set(step, choice.value))}
                style={[styles.dateItemButton, step === 'month' ? own.wide : own.narrow]}
              >
                <Text style={styles.buttonText}>{choice.text}</Text>
              </Touchable>
            ))}
          </View>
        </Dialog>
      )}
    </View>
  );
}

const own = StyleSheet.create({
  opener: {
    justifyContent: 'center',
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 4,
    borderBottomWidth: 1,
    borderBottomColor: colors.main,
  },
  placeholder: { color: PLACEHOLDER_COLOR },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  wide: { width: '48%' },
  narrow: { width: '23%' },
});
