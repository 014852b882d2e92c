import { StyleSheet, View } from 'react-native';

import { row } from '../styles/shared';
import type { DateTimePickerComponentProps } from './dateProps';
import { EPOCH, toDate } from './ownDate';
import { TypedMoment } from './TypedMoment';

/** A date and a time of day, typed or chosen in the browser's own pickers. */
export function DateTimePickerComponent(props: DateTimePickerComponentProps) {
  const { label, onChange, minDate, maxDate, disabled } = props;
  const value = toDate(props.value) ?? EPOCH;
  const common = {
    value,
    openedOn: value,
    disabled,
    isButton: true,
    onChange: (picked: Date) => onChange?.(picked),
  };

  return (
    <View style={styles.line}>
      <TypedMoment
        {...common}
        mode="date"
        label={`${label} : date`}
        earliest={minDate}
        latest={(now) => maxDate ?? now}
      />
      <TypedMoment {...common} mode="time" label={`${label} : heure`} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { ...row, flexWrap: 'wrap' },
});
