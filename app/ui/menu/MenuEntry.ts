import type { GlyphName } from '../icons/Glyph';

export interface MenuEntry {
  label: string;
  icon?: GlyphName;
  onPress: () => void;
}

/** A rectangle in the window. */
export interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
}
