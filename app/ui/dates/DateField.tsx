import { StyleSheet, View } from 'react-native';

import { FilterDatePatientSlash } from '@/core/dates';
import { Touchable } from '../buttons/Touchable';
import { InputComponent } from '../fields/InputComponent';
import { BLACK } from '../styles/shared';
import type { DatePickerComponentProps } from './dateProps';

interface DateFieldProps {
  settings: DatePickerComponentProps;
  date: Date | undefined;
  onPress: () => void;
}

/** Looks like a text field and opens the date picker. */
export function DateField({ settings, date, onPress }: DateFieldProps) {
  const { customStringDisplayed, disabled, validity } = settings;
  const text = customStringDisplayed ?? (date ? FilterDatePatientSlash(date) : '');
  const name = settings.title === undefined ? { label: settings.label } : { title: settings.title };

  return (
    <Touchable
      label={settings.title ?? settings.label}
      accessibilityValue={{ text }}
      accessibilityHint={validity === false ? 'Valeur à corriger' : undefined}
      disabled={disabled}
      onPress={onPress}
    >
      {/* Screen readers and keyboards reach the button only: nothing can be typed here. */}
      <View aria-hidden style={styles.untouched}>
        <InputComponent {...name} value={text} validity={validity} disabled inputStyle={!disabled && styles.usable} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  untouched: { pointerEvents: 'none' },
  usable: { color: BLACK },
});
