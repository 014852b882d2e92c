import { PICTURES } from '../../../images/pictures';
import type { PathGroup } from '../../../images/shapes';
import { ICON_SIZE, type RowPictureProps } from './RowPictureProps';

const addresses = new Map<string, string>();

/** The browser draws each picture once, however many rows show it. */
function getAddress({ name, color }: RowPictureProps): string {
  const key = `${name} ${color}`;
  const known = addresses.get(key);
  if (known) return known;
  const { viewBox, path }: PathGroup = PICTURES[name];
  const paths = path.map(
    ({ d, fill = color, stroke = color, strokeWidth = 1 }) =>
      `<path d="${d}" fill="${fill}" stroke="${stroke}" stroke-width="${strokeWidth}"/>`,
  );
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}" stroke-linecap="round" stroke-linejoin="round">${paths.join('')}</svg>`;
  const address = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
  addresses.set(key, address);
  return address;
}

export function RowPicture(props: RowPictureProps) {
  return <img src={getAddress(props)} width={ICON_SIZE} height={ICON_SIZE} alt="" draggable={false} />;
}
