import { StyleSheet } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { fill, middle } from './shared';

/** A mention of the reader himself is written as inline code, so that this style makes it stand out. */
const inlineCode = { fontWeight: '600', color: COLORS.PRIMARY_COLOR } as const;

export const echangeBulleMarkdownStyles = StyleSheet.create({ inlineCode });

export const evenementMarkdownStyles = StyleSheet.create({
  inlineCode,
  view: { ...fill, ...middle, margin: 5 },
});
