import { StyleSheet } from 'react-native';

import { BLACK } from '@/ui/styles/shared';

export const stepTexts = StyleSheet.create({
  text: { marginHorizontal: 10, marginVertical: 8, fontSize: 16, lineHeight: 23, color: BLACK },
  link: { fontSize: 16 },
});
