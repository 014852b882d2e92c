import { StyleSheet } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isVorne } from '@/core/config/featureSwitchboard';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';

interface DefaultSwitchProps {
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
}

export function DefaultSwitch({ label, value, onValueChange, disabled }: DefaultSwitchProps) {
  const thumb = disabled ? '#b9b9b9' : value ? ACCENT_COLOR : '#ececec';
  return (
    <SwitchRow
      label={label}
      value={value}
      disabled={disabled}
      onChange={onValueChange}
      colors={isVorne ? { track: COLORS.PRIMARY_LIGHTER_COLOR, thumb } : undefined}
      labelStyle={value ? styles.on : styles.off}
    />
  );
}

const styles = StyleSheet.create({ on: { fontWeight: '600', color: ACCENT_COLOR }, off: { color: '#444' } });
