import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DatePicker } from '@/platform/datePicker';
import { row } from '../styles/shared';
import type { DateTimePickerComponentProps } from './dateProps';
import { EPOCH, toDate } from './ownDate';

/** A date and a time of day. On iOS both pickers are drawn in place. */
export function DateTimePickerComponent(props: DateTimePickerComponentProps) {
  const { label, onChange, minDate, maxDate, disabled } = props;
  const [drawnAt] = useState(() => new Date());
  const common = {
    value: toDate(props.value) ?? EPOCH,
    isDisabled: disabled,
    isOpen: true,
    onPick: (picked: Date) => {
      if (!disabled) onChange?.(picked);
    },
  };

  return (
    <View style={styles.line}>
      <DatePicker
        {...common}
        label={`${label} : date`}
        mode="date"
        minDate={minDate}
        maxDate={maxDate ?? drawnAt}
        style={styles.date}
      />
      <DatePicker {...common} label={`${label} : heure`} mode="time" style={styles.time} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: row,
  date: { minWidth: 100, marginRight: 5 },
  time: { minWidth: 70, marginRight: 5 },
});
