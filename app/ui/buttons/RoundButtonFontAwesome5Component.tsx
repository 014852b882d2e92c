import type { ColorValue, StyleProp, ViewStyle } from 'react-native';

import { Glyph, type GlyphName } from '../icons/Glyph';
import { OpeningIcon } from '../icons/OpeningIcon';
import { middle } from '../styles/shared';
import { Touchable } from './Touchable';

interface RoundButtonProps {
  /** Says what the button does, for screen readers. */
  label: string;
  /** What it belongs to, such as a person in a list: phones don't tell the name of a group. */
  accessibilityHint?: string;
  name: GlyphName;
  size: number;
  color?: ColorValue;
  backgroundColor?: ColorValue;
  disabledBackGroundColor?: ColorValue;
  /** The disc's diameter is the glyph's size plus this. */
  containerSizeOffset?: number;
  disabled?: boolean;
  /** Calls `onPress` even while the button is disabled. */
  triggerOnPress?: boolean;
  /** For a button that opens a document: the key of that work. */
  opening?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

export function RoundButtonFontAwesome5Component(props: RoundButtonProps) {
  const { label, name, size, color, disabled = false, triggerOnPress = false, opening, onPress, style } = props;
  const diameter = size + (props.containerSizeOffset || 22);
  const backgroundColor = disabled ? props.disabledBackGroundColor || 'grey' : props.backgroundColor;

  return (
    <Touchable
      label={label}
      accessibilityHint={props.accessibilityHint}
      disabled={disabled && !triggerOnPress}
      activeOpacity={disabled ? 1 : 0.2}
      drawnSize={diameter}
      onPress={() => onPress?.()}
      style={[
        middle,
        { alignSelf: 'flex-end', width: diameter, height: diameter, borderRadius: diameter, backgroundColor },
        style,
      ]}
    >
      <OpeningIcon opening={opening} size={size} color={color}>
        <Glyph name={name} size={size} color={color} />
      </OpeningIcon>
    </Touchable>
  );
}
