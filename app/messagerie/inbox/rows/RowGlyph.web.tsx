import glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free.json';
import { StyleSheet, type TextStyle } from 'react-native';

import { createDomStyle } from './createDomStyle';
import type { RowGlyphProps } from './RowGlyphProps';

const styles = StyleSheet.create({
  glyph: { fontFamily: 'FontAwesome5Free-Solid', fontWeight: 'normal', lineHeight: 24 },
});
const getGlyphStyle = createDomStyle(styles.glyph);

/** Glyphs that look alike share a class: a browser works out a style of one's own anew for each. */
const looks = new Map<string, TextStyle>();

function getLook(fontSize: number, color: string): TextStyle {
  const key = `${fontSize} ${color}`;
  const look = looks.get(key) ?? StyleSheet.create({ look: { fontSize, color } }).look;
  looks.set(key, look);
  return look;
}

/** A letter of the icon font, which the header above the rows has loaded. */
export function RowGlyph({ name, size, color }: RowGlyphProps) {
  return <span {...getGlyphStyle(getLook(size, color))}>{String.fromCodePoint(glyphs[name])}</span>;
}
