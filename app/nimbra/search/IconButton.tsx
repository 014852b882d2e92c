import { StyleSheet } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable, type TouchableProps } from '@/ui/buttons/Touchable';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { DISABLED_GREY, middle, TOUCH_SIZE } from '@/ui/styles/shared';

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
