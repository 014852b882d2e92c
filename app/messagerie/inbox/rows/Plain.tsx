import { Text, View } from 'react-native';

import type { BoxProps, LineProps } from './PlainProps';

export function Box({ style, children }: BoxProps) {
  return <View style={style}>{children}</View>;
}

/** A text on one line, cut where it ends. */
export function Line({ style, children }: LineProps) {
  return (
    <Text numberOfLines={1} style={style}>
      {children}
    </Text>
  );
}
