import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { middle, WHITE } from '../styles/shared';
import { Choice } from './Choice';

interface CheckboxComponentProps {
  /** Says what the box chooses, for screen readers. */
  label: string;
  /** What it belongs to, such as a person in a list: phones don't tell the name of a group. */
  accessibilityHint?: string;
  checked?: boolean;
  onPress: () => void;
  disabled?: boolean;
  width?: number;
  color?: string;
  /** Draws a round box, as for choices that exclude each other. */
  rounded?: boolean;
  icon?: GlyphName;
  iconNotChecked?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function CheckboxComponent(props: CheckboxComponentProps) {
  const { label, checked = false, onPress, disabled, width, rounded, icon = 'check', iconNotChecked, style } = props;
  const side = width || 22;
  const color = disabled ? 'grey' : (props.color ?? COLORS.PRIMARY_COLOR);

  return (
    <Choice
      role={rounded ? 'radio' : 'checkbox'}
      label={label}
      accessibilityHint={props.accessibilityHint}
      isOn={checked}
      disabled={disabled}
      drawnSize={side}
      onPress={onPress}
      style={[
        styles.box,
        { width: side, height: side, borderColor: color, backgroundColor: checked ? color : 'transparent' },
        rounded && { borderRadius: width || 20 },
        style,
      ]}
    >
      {(checked || iconNotChecked) && (
        <Glyph name={icon} solid size={(width && width - 8) || 15} color={checked ? WHITE : color} />
      )}
    </Choice>
  );
}

const styles = StyleSheet.create({
  box: { ...middle, borderWidth: 2, borderRadius: 4 },
});
