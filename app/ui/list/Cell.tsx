import type { Ref } from 'react';
import { View, type ViewProps } from 'react-native';

import { useLateLayout } from './useLateLayout';

/** The place of one row in a list. On a phone the screen reader follows the rows as they are seen. */
export function Cell({ index: _, ...props }: ViewProps & { ref: Ref<View | null>; index: number }) {
  return <View {...props} onLayout={useLateLayout(props.onLayout)} />;
}
