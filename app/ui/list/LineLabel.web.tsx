import { useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';

import { BLACK } from '../styles/shared';
import type { LineLabelProps } from './LineLabelProps';

export function LineLabel({ ref, text, isWhole }: LineLabelProps) {
  const drawn = useRef<Text>(null);
  useImperativeHandle(
    ref,
    () => ({
      isCut() {
        const element: unknown = drawn.current;
        return element instanceof HTMLElement && element.scrollWidth > element.clientWidth;
      },
    }),
    [],
  );

  return (
    <Text ref={drawn} numberOfLines={isWhole ? undefined : 1} style={styles.text}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 16, color: BLACK },
});
