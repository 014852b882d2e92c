import { StyleSheet } from 'react-native';

import { BLACK } from '@/ui/styles/shared';

export const stepTexts = StyleSheet.create({
  text: { margin: 10, fontSize: 16, lineHeight: 23, textAlign: 'center', color: BLACK },
  link: { fontSize: 16 },
});
