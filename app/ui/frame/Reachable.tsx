import type { ReactNode } from 'react';
import { View } from 'react-native';

import { fill } from '../styles/shared';

interface ReachableProps {
  when: boolean;
  testID?: string;
  children: ReactNode;
}

/** Keeps the keyboard and the screen reader out of what stays mounted while it is closed, covered or hidden. */
export function Reachable({ when, testID, children }: ReachableProps) {
  // Only browsers know `inert`, so the types of React Native lack it.
  const reach = { 'aria-hidden': !when, inert: !when };
  return (
    <View collapsable={false} testID={testID} style={fill} {...reach}>
      {children}
    </View>
  );
}
