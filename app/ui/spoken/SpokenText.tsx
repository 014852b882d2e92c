import { useEffect } from 'react';
import { Text, type TextProps } from 'react-native';

import { announce } from './announce';

interface SpokenTextProps extends Omit<TextProps, 'children'> {
  children: string;
}

/** A text that screen readers read out when it appears or changes. */
export function SpokenText({ children, ...handed }: SpokenTextProps) {
  useEffect(() => announce(children), [children]);
  return (
    <Text role="alert" accessibilityLiveRegion="polite" {...handed}>
      {children}
    </Text>
  );
}
