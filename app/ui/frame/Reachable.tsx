import { type ReactNode, use } from 'react';
import { View } from 'react-native';

import { useKeptFocus } from '@/platform/keptFocus';
import { IsHidden } from '../spoken/IsHidden';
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
  const isHidden = use(IsHidden) || !when;
  return (
    <View collapsable={false} testID={testID} style={fill} {...reach} {...useKeptFocus(when)}>
      <IsHidden value={isHidden}>{children}</IsHidden>
    </View>
  );
}
