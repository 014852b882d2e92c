import { StyleSheet } from 'react-native';

import { COLORS } from '../../../core/config/colors';
import { BLACK, fill, row, WHITE } from '../../../ui/styles/shared';

export const GREY = '#6d6d6d';
export const MARKER_COLOR = '#df6c4c';
/** Secure mails wear their colour, deep enough to be read. */
export const MSS_TEXT = COLORS.MSS_COLOR ? '#2a6764' : undefined;

export const conversationRowStyles = StyleSheet.create({
  row: {
    justifyContent: 'center',
    minHeight: 80,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderBottomWidth: 1,
    borderBottomColor: '#eee',
    backgroundColor: WHITE,
  },
  unread: { backgroundColor: `${COLORS.PRIMARY_COLOR}33` },
  inactive: { opacity: 0.9, backgroundColor: '#f9f9f9' },
  pressed: { backgroundColor: '#f0f0f0' },

  line: { ...row, alignItems: 'center' },
  /** Level with the first document. */
  firstLine: { ...row, alignItems: 'flex-start' },
  titles: { ...fill, marginHorizontal: 8 },
  title: { fontSize: 18, lineHeight: 24, fontWeight: 'bold', color: GREY },
  bell: { marginRight: 6, lineHeight: 24 },
  date: { fontSize: 14, lineHeight: 24, color: GREY },
  /** Texts stay aligned, whether or not a row is a colleague's. */
  gap: { width: 30 },
  sousTitre: { ...fill, fontSize: 15, lineHeight: 20, color: GREY },
  marks: { ...row, flexGrow: 1, gap: 10, marginLeft: 30, marginRight: 10 },
  /** Keeps clear of the button. */
  followable: { marginRight: 34 },
  patient: { flexShrink: 1, marginRight: 6, fontSize: 13, lineHeight: 24, fontStyle: 'italic', color: GREY },

  unreadText: { fontWeight: 'bold', color: BLACK },
  inactiveText: { fontStyle: 'italic' },
  mssText: MSS_TEXT ? { color: MSS_TEXT } : {},
});
