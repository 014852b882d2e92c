/*
 * Draws a row's picture natively, splitting the colour from the styles that place it.
 */
import { Picture } from '@/ui/icons/Picture';
import { ICON_SIZE, type RowPictureProps } from './RowPictureProps';

export function RowPicture({ name, style: { color, ...place } }: RowPictureProps) {
  return <Picture name={name} size={ICON_SIZE} color={color} style={place} />;
}
