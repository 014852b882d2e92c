import { StyleSheet } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { fill, middle } from './shared';

/** A mention that addresses the reader is drawn as inline code: it stands out. */
const inlineCode = { fontWeight: '600', color: COLORS.PRIMARY_COLOR } as const;

export const echangeBulleMarkdownStyles = StyleSheet.create({ inlineCode });

export const evenementMarkdownStyles = StyleSheet.create({
  inlineCode,
  view: { ...fill, ...middle, margin: 5 },
});
