import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free.json';
import type { ColorValue, StyleProp, TextStyle } from 'react-native';

export type GlyphName = keyof typeof glyphs;

/** For a name that a server gives. */
export const isGlyphName = (name: string): name is GlyphName => Object.hasOwn(glyphs, name);

interface GlyphProps {
  name: GlyphName;
  size: number;
  color?: ColorValue;
  /** The filled drawing, where the glyph also has an outlined one. */
  solid?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A drawing only: what it means is said by the label of the control around it. */
export function Glyph(props: GlyphProps) {
  return <FontAwesome5 {...props} aria-hidden accessible={false} />;
}
