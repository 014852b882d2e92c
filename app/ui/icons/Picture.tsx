import type { ColorValue, StyleProp, ViewStyle } from 'react-native';

import type { PathGroup } from '@/images/shapes';
import { type PictureName, PICTURES } from '@/images/pictures';
import { IconAbstract } from './IconAbstract';

interface PictureProps {
  name: PictureName;
  /** The picture's height. */
  size?: number;
  /** Recolours the picture, except logos. */
  color?: ColorValue;
  /** Describes the picture to screen readers; needed only when no control around it does. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

export function Picture({ name, size = 24, color = '#6b6b6b', label, style }: PictureProps) {
  const picture: PathGroup = PICTURES[name];
  const ratio = (picture.width ?? 1) / (picture.height ?? 1);
  return (
    <IconAbstract
      name={name}
      svgPath={picture}
      width={size * ratio}
      height={size}
      fill={color}
      label={label}
      style={style}
    />
  );
}
