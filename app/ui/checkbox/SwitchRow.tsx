import { type StyleProp, StyleSheet, Switch, Text, type TextStyle, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useTouch } from '../buttons/useTouch';
import { BLACK, fill, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';

interface SwitchRowProps {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  /** False shows the label in the colour of an error. */
  validity?: boolean;
  colors?: { track: string; thumb: string };
  labelStyle?: StyleProp<TextStyle>;
}

export function SwitchRow(props: SwitchRowProps) {
  const { label, value, onChange, disabled = false, validity = true, colors, labelStyle } = props;
  // In a browser, a switch that is on takes its colour from `activeThumbColor`.
  const thumb = colors && { thumbColor: colors.thumb, activeThumbColor: colors.thumb };
  const press = useTouch(() => onChange(!value));
  return (
    <View style={styles.row}>
      {/* A switch is small for a finger: a touch on the label changes it too. */}
      <View onStartShouldSetResponder={() => !disabled} onResponderRelease={press} style={styles.label}>
        <Text style={[styles.text, disabled && styles.disabled, !validity && styles.invalid, labelStyle]}>{label}</Text>
      </View>
      <Switch
        accessibilityLabel={label}
        trackColor={{ false: 'grey', true: colors?.track ?? 'green' }}
        {...thumb}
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
