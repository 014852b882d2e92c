/*
 * The props that both the native and browser glyphs take.
 */
import type { GlyphName } from '@/ui/icons/Glyph';

export interface RowGlyphProps {
  name: GlyphName;
  size: number;
  color: string;
}
