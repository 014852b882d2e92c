import { PICTURES } from '../../../images/pictures';
import type { PathGroup, Shape } from '../../../images/shapes';
import { ICON_SIZE, type RowPictureProps } from './RowPictureProps';

const drawn = new Map<string, Shape[]>();

/** Strokes that look alike, in one: a list shows hundreds of pictures. */
function getShapes(name: RowPictureProps['name']): Shape[] {
  const known = drawn.get(name);
  if (known) return known;
  const shapes: Shape[] = [];
  for (const { d, ...look } of (PICTURES[name] as PathGroup).path) {
    const last = shapes.at(-1);
    if (last && last.fill === look.fill && last.stroke === look.stroke) last.d += d;
    else shapes.push({ d, ...look });
  }
  drawn.set(name, shapes);
  return shapes;
}

export function RowPicture({ name, color }: RowPictureProps) {
  return (
    <svg
      width={ICON_SIZE}
      height={ICON_SIZE}
      viewBox="0 0 24 24"
      fill={color}
      stroke={color}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {getShapes(name).map(({ d, fill, stroke, strokeWidth }) => (
        <path key={d} d={d} fill={fill} stroke={stroke} strokeWidth={strokeWidth} />
      ))}
    </svg>
  );
}
