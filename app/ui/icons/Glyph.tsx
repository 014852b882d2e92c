import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free.json';
import type { ColorValue, StyleProp, TextStyle } from 'react-native';

export type GlyphName = keyof typeof glyphs;

/** Checks a glyph name that comes from a server. */
export const isGlyphName = (name: string): name is GlyphName => Object.hasOwn(glyphs, name);

interface GlyphProps {
  name: GlyphName;
  size: number;
  color?: ColorValue;
  /** Uses the filled drawing, if the glyph also has an outlined one. */
  solid?: boolean;
  style?: StyleProp<TextStyle>;
}

/** Draws a glyph. Screen readers read the label of the control around it instead. */
export function Glyph(props: GlyphProps) {
  return <FontAwesome5 {...props} aria-hidden accessible={false} />;
}
