import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash, FilterTimePatient } from '@/core/dates';
import type { DatePickerMode } from '@/platform/datePicker';
import { Touchable } from '../buttons/Touchable';
import { middle, row, TOUCH_SIZE } from '../styles/shared';
import { DateDialog } from './DateDialog';
import type { DateTimePickerComponentProps } from './dateProps';
import { EPOCH, toDate } from './ownDate';

const BUTTONS = [
  { mode: 'date', what: 'date', write: FilterDatePatientSlash },
  { mode: 'time', what: 'heure', write: FilterTimePatient },
] as const;

/** A date and a time of day, each chosen in the system's dialog. */
export function DateTimePickerComponent(props: DateTimePickerComponentProps) {
  const { label, onChange, minDate, maxDate, disabled } = props;
  const value = toDate(props.value) ?? EPOCH;
  const [opened, setOpened] = useState<{ mode: DatePickerMode; at: Date }>();
  const close = () => setOpened(undefined);

  return (
    <View style={styles.line}>
      {BUTTONS.map(({ mode, what, write }) => (
        <Touchable
          key={mode}
          label={`${label} : ${what}`}
          accessibilityValue={{ text: write(value) }}
          disabled={disabled}
          onPress={() => setOpened({ mode, at: new Date() })}
          style={styles.button}
        >
          <Text style={styles.text}>{write(value)}</Text>
        </Touchable>
      ))}
      {opened && (
        <DateDialog
          label={label}
          mode={opened.mode}
          value={value}
          minDate={opened.mode === 'date' ? minDate : undefined}
          maxDate={opened.mode === 'date' ? (maxDate ?? opened.at) : undefined}
          isOpen
          onPick={(picked) => {
            close();
            if (!disabled) onChange?.(picked);
          }}
          onClose={close}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: row,
  button: {
    ...middle,
    minHeight: TOUCH_SIZE,
    marginHorizontal: 5,
    padding: 8,
    borderRadius: 5,
    backgroundColor: '#F3F3F3',
  },
  text: { fontWeight: 'bold', color: COLORS.PRIMARY_COLOR },
});
