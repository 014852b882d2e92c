import DateTimePicker from '@react-native-community/datetimepicker';
import { useEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';

import type { DatePickerProps } from './types';

export { toNativeText, withNativeText } from './nativeText';
export type { DatePickerDisplay, DatePickerMode } from './types';

export function DatePicker(props: DatePickerProps) {
  return props.isOpen ? <OpenPicker {...props} /> : null;
}

/** Keeps the first value and listeners: Android's dialog would open again whenever one of them changes. */
function OpenPicker(props: DatePickerProps) {
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });
  const [opening] = useState(() => ({
    value: props.value,
    onValueChange: (_event: unknown, date: Date) => latest.current.onPick(new Date(date)),
    onDismiss: () => latest.current.onClose?.(),
  }));
  return (
    <DateTimePicker
      accessibilityLabel={props.label}
      mode={props.mode}
      value={Platform.OS === 'android' ? opening.value : props.value}
      minimumDate={props.minDate}
      maximumDate={props.maxDate}
      disabled={props.isDisabled}
      display={props.display}
      locale="fr-FR"
      is24Hour
      themeVariant="light"
      onValueChange={opening.onValueChange}
      onDismiss={opening.onDismiss}
      style={props.style}
    />
  );
}
