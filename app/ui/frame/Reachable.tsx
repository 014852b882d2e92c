import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useKeptFocus } from '@/platform/keptFocus';
import { fill } from '../styles/shared';

interface ReachableProps {
  when: boolean;
  testID?: string;
  children: ReactNode;
}

/** Hides mounted but invisible content (closed, covered) from the keyboard and from screen readers. */
export function Reachable({ when, testID, children }: ReachableProps) {
  // `inert` works in browsers only: React Native's types don't have it.
  const reach = { 'aria-hidden': !when, inert: !when };
  return (
    <View collapsable={false} testID={testID} style={fill} {...reach} {...useKeptFocus(when)}>
      {children}
    </View>
  );
}
