/*
 * Draws a row's icon with the shared glyph component, always solid.
 */
import { Glyph } from '@/ui/icons/Glyph';
import type { RowGlyphProps } from './RowGlyphProps';

export function RowGlyph(props: RowGlyphProps) {
  return <Glyph {...props} solid />;
}
