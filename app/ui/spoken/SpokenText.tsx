import { use, useEffect, useRef } from 'react';
import { Text, type TextProps } from 'react-native';

import { announce } from './announce';
import { IsHidden } from './IsHidden';

interface SpokenTextProps extends Omit<TextProps, 'children'> {
  children: string;
}

/** A text that screen readers read out when it appears or changes. */
export function SpokenText({ children, ...handed }: SpokenTextProps) {
  const isHidden = use(IsHidden);
  const said = useRef<string>(null);
  useEffect(() => {
    if (isHidden || said.current === children) return;
    said.current = children;
    announce(children);
  }, [children, isHidden]);
  return (
    <Text role="alert" accessibilityLiveRegion="polite" {...handed}>
      {children}
    </Text>
  );
}
