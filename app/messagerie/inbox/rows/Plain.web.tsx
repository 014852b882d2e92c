import { StyleSheet } from 'react-native';

import { createDomStyle } from './createDomStyle';
import type { BoxProps, LineProps } from './PlainProps';

const ellipsis = { overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap' } as const;

const styles = StyleSheet.create({
  box: { display: 'flex', flexDirection: 'column', minWidth: 0 },
  line: { fontFamily: 'System', textAlign: 'left', ...ellipsis },
});

const getBoxStyle = createDomStyle(styles.box);
const getLineStyle = createDomStyle(styles.line);

// Plain elements: the general components also prepare each for gestures and measures.
export const Box = ({ style, children }: BoxProps) => <span {...getBoxStyle(style)}>{children}</span>;
export const Line = ({ style, children }: LineProps) => <span {...getLineStyle(style)}>{children}</span>;
