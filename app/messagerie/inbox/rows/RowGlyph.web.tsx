import glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free.json';

import type { RowGlyphProps } from './RowGlyphProps';

/** A letter of the icon font, which the header above the rows has loaded. */
export function RowGlyph({ name, size, color }: RowGlyphProps) {
  const style = { color, font: `${size}px/24px FontAwesome5Free-Solid` };
  return <span style={style}>{String.fromCodePoint(glyphs[name])}</span>;
}
