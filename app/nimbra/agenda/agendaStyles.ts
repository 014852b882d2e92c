import { StyleSheet } from 'react-native';

import { BLACK, BORDER_GREY, fill, row, TEXT_GREY, WHITE } from '@/ui/styles/shared';

/** Styles that the screens about an event share. */
export const agendaStyles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  content: { paddingBottom: 30 },
  section: { paddingVertical: 5, borderTopWidth: 1, borderTopColor: BORDER_GREY },
  caption: { marginTop: 8, marginHorizontal: 10, fontWeight: 'bold', color: BLACK },
  text: { marginVertical: 3, marginHorizontal: 10, fontSize: 16, color: BLACK },
  hint: { margin: 20, fontSize: 15, textAlign: 'center', color: TEXT_GREY },
  line: { ...row, alignItems: 'center', gap: 10, marginHorizontal: 10 },
});
