import { ActivityIndicator, StyleSheet, Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { middle, row, TOUCH_SIZE, WHITE } from '../styles/shared';
import { Touchable } from './Touchable';

interface WideButtonProps {
  text: string;
  icon?: GlyphName;
  color?: string;
  disabled?: boolean;
  /** Shows a spinner in place of icon and text. */
  isBusy?: boolean;
  onPress: () => unknown;
}

/** A filled button as wide as the form or card that holds it. */
export function WideButton({ text, icon, color = COLORS.PRIMARY_COLOR, disabled, isBusy, onPress }: WideButtonProps) {
  return (
    <Touchable
      label={text}
      disabled={disabled}
      aria-busy={isBusy}
      onPress={() => void onPress()}
      style={[styles.button, { backgroundColor: color }, disabled && styles.disabled]}
    >
      {isBusy && <ActivityIndicator color={WHITE} />}
      {!isBusy && icon && <Glyph name={icon} solid size={16} color={WHITE} />}
      {!isBusy && <Text style={styles.text}>{text}</Text>}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { ...row, ...middle, gap: 10, minHeight: TOUCH_SIZE, paddingHorizontal: 15, borderRadius: TOUCH_SIZE / 2 },
  disabled: { opacity: 0.6 },
  text: { flexShrink: 1, fontSize: 16, textAlign: 'center', color: WHITE },
});
