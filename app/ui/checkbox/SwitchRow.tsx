import { StyleSheet, Switch, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { BLACK, fill, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';

interface SwitchRowProps {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  /** False draws the label in the colour of what must be corrected. */
  validity?: boolean;
}

export function SwitchRow({ label, value, onChange, disabled = false, validity = true }: SwitchRowProps) {
  return (
    <View style={styles.row}>
      {/* The switch is small for a finger: its label answers too. */}
      <View
        onStartShouldSetResponder={() => !disabled}
        onResponderRelease={() => onChange(!value)}
        style={styles.label}
      >
        <Text style={[styles.text, disabled && styles.disabled, !validity && styles.invalid]}>{label}</Text>
      </View>
      <Switch
        accessibilityLabel={label}
        trackColor={{ false: 'grey', true: 'green' }}
        value={value}
        disabled={disabled}
        onValueChange={onChange}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...row, alignItems: 'center', gap: 10, paddingHorizontal: 10 },
  label: { ...fill, justifyContent: 'center', minHeight: TOUCH_SIZE },
  text: { fontSize: 16, color: BLACK },
  disabled: { color: TEXT_GREY },
  invalid: { color: COLORS.DANGER_COLOR },
});
