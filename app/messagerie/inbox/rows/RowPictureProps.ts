/*
 * What both the native and browser pictures take, and the size they share.
 */
import type { TextStyle } from 'react-native';

import type { PictureName } from '@/images/pictures';

export interface RowPictureProps {
  name: PictureName;
  style: Pick<TextStyle, 'color' | 'marginRight' | 'position' | 'right' | 'bottom'>;
}

export const ICON_SIZE = 22;
