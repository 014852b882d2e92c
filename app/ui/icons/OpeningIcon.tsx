import type { ReactNode } from 'react';
import { ActivityIndicator, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';

import { useIsRunning } from '@/core/runOnce';
import { UnseenText } from '../spoken/UnseenText';

interface OpeningIconProps {
  /** The key under which `runOnce` opens the document; missing on a control that opens none. */
  opening?: string;
  size: number;
  color?: ColorValue;
  /** The style of the spinner. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The icon of a control that opens a document. A spinner takes its place until the document is shown. */
export function OpeningIcon({ opening = '', size, color, style, children }: OpeningIconProps) {
  if (!useIsRunning(opening)) return children;
  return (
    <>
      <ActivityIndicator aria-hidden size={size} color={color} style={style} />
      <UnseenText>Ouverture en cours</UnseenText>
    </>
  );
}
