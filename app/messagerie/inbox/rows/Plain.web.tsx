import { StyleSheet } from 'react-native';

import { getDomStyle } from './getDomStyle';
import type { BoxProps, LineProps } from './PlainProps';

// Plain elements: the general components also prepare each for gestures and measures.
export function Box({ style, children }: BoxProps) {
  return <span {...getDomStyle([styles.box, style])}>{children}</span>;
}

export function Line({ style, children }: LineProps) {
  return <span {...getDomStyle([styles.line, style])}>{children}</span>;
}

const ellipsis = { overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap' } as const;

const styles = StyleSheet.create({
  box: { display: 'flex', flexDirection: 'column', minWidth: 0 },
  line: { fontFamily: 'System', textAlign: 'left', ...ellipsis },
});
