import type { PictureName } from '../../../images/pictures';

export interface RowPictureProps {
  name: PictureName;
  color: string;
}

export const ICON_SIZE = 22;
