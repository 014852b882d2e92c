import type { ColorValue, StyleProp, ViewStyle } from 'react-native';

import type { PathGroup } from '@/images/shapes';
import { type PictureName, PICTURES } from '@/images/pictures';
import { IconAbstract } from './IconAbstract';

interface PictureProps {
  name: PictureName;
  /** Its height. */
  size?: number;
  /** Logos keep their own colours. */
  color?: ColorValue;
  /** For whoever can't see it, where no control around the picture says it. */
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
