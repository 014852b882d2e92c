import { StyleSheet } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { OpeningIcon } from '../icons/OpeningIcon';
import { DISABLED_GREY, middle, TOUCH_SIZE } from '../styles/shared';
import { Touchable, type TouchableProps } from './Touchable';

interface IconButtonProps extends Omit<TouchableProps, 'children'> {
  name: GlyphName;
  color?: string;
  /** For a button that opens a document: the key of that work. */
  opening?: string;
}

export function IconButton(props: IconButtonProps) {
  const { name, color = COLORS.SECONDARY_COLOR, opening, style, ...handed } = props;
  return (
    <Touchable {...handed} style={[styles.button, style]}>
      <OpeningIcon opening={opening} size={22} color={color}>
        <Glyph name={name} solid size={22} color={handed.disabled ? DISABLED_GREY : color} />
      </OpeningIcon>
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE, borderRadius: 6 } });
