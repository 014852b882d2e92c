import { StyleSheet } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { DISABLED_GREY, middle, TOUCH_SIZE } from '../styles/shared';
import { Touchable, type TouchableProps } from './Touchable';

interface IconButtonProps extends Omit<TouchableProps, 'children'> {
  name: GlyphName;
  color?: string;
}

export function IconButton({ name, color = COLORS.SECONDARY_COLOR, style, ...handed }: IconButtonProps) {
  return (
    <Touchable {...handed} style={[styles.button, style]}>
      <Glyph name={name} solid size={22} color={handed.disabled ? DISABLED_GREY : color} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE, borderRadius: 6 } });
