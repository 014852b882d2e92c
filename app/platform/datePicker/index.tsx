import DateTimePicker from '@react-native-community/datetimepicker';

import type { DatePickerProps } from './types';

export { toNativeText, withNativeText } from './nativeText';
export type { DatePickerDisplay, DatePickerMode } from './types';

export function DatePicker(props: DatePickerProps) {
  if (!props.isOpen) return null;
  return (
    <DateTimePicker
      accessibilityLabel={props.label}
      mode={props.mode}
      value={props.value}
      minimumDate={props.minDate}
      maximumDate={props.maxDate}
      disabled={props.isDisabled}
      display={props.display}
      locale="fr-FR"
      is24Hour
      themeVariant="light"
      onChange={({ type }, date) => (type === 'set' && date ? props.onPick(new Date(date)) : props.onClose?.())}
      style={props.style}
    />
  );
}
