import { useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';

import { BLACK } from '../styles/shared';
import type { LineLabelProps } from './LineLabelProps';

export function LineLabel({ ref, text, isWhole }: LineLabelProps) {
  const lines = useRef(1);
  useImperativeHandle(ref, () => ({ isCut: () => lines.current > 1 }), []);

  return (
    <>
      <Text numberOfLines={isWhole ? undefined : 1} style={styles.text}>
        {text}
      </Text>
      {/* A text that is cut to one line reports only that line: this invisible copy counts them all. */}
      <Text
        accessible={false}
        aria-hidden
        onTextLayout={({ nativeEvent }) => {
          lines.current = nativeEvent.lines.length;
        }}
        style={[styles.text, styles.measured]}
      >
        {text}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 16, color: BLACK },
  measured: { position: 'absolute', right: 0, left: 0, opacity: 0 },
});
