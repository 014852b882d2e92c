import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { ColorValue, StyleProp, TextStyle } from 'react-native';

export type MaterialGlyphName = keyof typeof MaterialIcons.glyphMap;

interface MaterialGlyphProps {
  name: MaterialGlyphName;
  size: number;
  color?: ColorValue;
  style?: StyleProp<TextStyle>;
}

/** Draws a glyph of the Material set. Screen readers read the label of the control around it instead. */
export function MaterialGlyph(props: MaterialGlyphProps) {
  return <MaterialIcons {...props} aria-hidden accessible={false} />;
}
