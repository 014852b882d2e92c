import { StyleSheet } from 'react-native';

import { BLACK, BORDER_GREY, card, fill, row } from '@/ui/styles/shared';

export const lineStyles = StyleSheet.create({
  card: {
    ...card,
    ...row,
    alignItems: 'center',
    minHeight: 56,
    marginHorizontal: 10,
    marginBottom: 8,
    paddingHorizontal: 15,
    borderWidth: 1,
    borderColor: BORDER_GREY,
  },
  label: { ...fill, paddingVertical: 8, fontSize: 15, fontWeight: 'bold', color: BLACK },
});
