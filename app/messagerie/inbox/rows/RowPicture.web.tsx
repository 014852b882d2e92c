/*
 * Draws a row's picture in the browser as an inline SVG with as few paths as possible. The paths
 * of each picture are merged at first use and kept by name.
 */
import { StyleSheet } from 'react-native';

import { PICTURES } from '@/images/pictures';
import type { PathGroup, Shape } from '@/images/shapes';
import { createDomStyle } from './createDomStyle';
import { ICON_SIZE, type RowPictureProps } from './RowPictureProps';

/**
 * `currentColor` makes the lines take the text colour, so the `color` in a row's style colours the
 * picture.
 */
const lines: object = {
  fill: 'currentColor',
  stroke: 'currentColor',
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
  strokeWidth: 1.8,
};
const styles = StyleSheet.create({ picture: { flexShrink: 0, width: ICON_SIZE, height: ICON_SIZE, ...lines } });
const getPictureStyle = createDomStyle(styles.picture);

const shapes = new Map<string, Shape[]>();

/** Strokes that look alike, in one: a list shows hundreds of pictures. */
function getShapes(name: RowPictureProps['name']): Shape[] {
  const known = shapes.get(name);
  if (known) return known;
  const merged: Shape[] = [];
  for (const { d, fill, stroke } of (PICTURES[name] as PathGroup).path) {
    const last = merged.at(-1);
    // Only neighbours merge, which keeps the painting order: looks A, A, B, A give three paths.
    // Appending changes the copy pushed below, not the shared picture data.
    if (last && last.fill === fill && last.stroke === stroke) last.d += d;
    else merged.push({ d, fill, stroke });
  }
  shapes.set(name, merged);
  return merged;
}

export function RowPicture({ name, style }: RowPictureProps) {
  return (
    <svg viewBox="0 0 24 24" {...getPictureStyle(style)}>
      {getShapes(name).map(({ d, fill, stroke }) => (
        <path key={d} d={d} fill={fill} stroke={stroke} />
      ))}
    </svg>
  );
}
