import { PICTURES } from '../../../images/pictures';
import type { PathGroup } from '../../../images/shapes';
import { ICON_SIZE, type RowPictureProps } from './RowPictureProps';

export function RowPicture({ name, color }: RowPictureProps) {
  const { viewBox, path }: PathGroup = PICTURES[name];
  return (
    <svg
      aria-hidden
      width={ICON_SIZE}
      height={ICON_SIZE}
      viewBox={viewBox}
      fill={color}
      stroke={color}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {path.map(({ d, fill, stroke, strokeWidth }) => (
        <path key={d} d={d} fill={fill} stroke={stroke} strokeWidth={strokeWidth} />
      ))}
    </svg>
  );
}
