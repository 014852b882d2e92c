import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import type { ConversationLight } from '../../../api/conversation.types';
import { COLORS } from '../../../core/config/colors';
import { BLACK, fill, row, WHITE } from '../../../ui/styles/shared';
import type { Kept } from './PlainProps';

const GREY = '#6d6d6d';
export const MARKER_COLOR = '#df6c4c';
/** Secure mails wear their colour, deep enough to be read. */
const MSS_TEXT = COLORS.MSS_COLOR ? '#2a6764' : undefined;

/** From the edge to the texts, past the type's picture. */
const INDENT = 30;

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

  /** Level with the first document. */
  firstLine: { ...row, alignItems: 'flex-start' },
  line: { ...row, alignItems: 'center', gap: 8 },
  /** Texts stay aligned, whether or not a picture marks a row as a colleague's. */
  indented: { ...row, alignItems: 'center', gap: 8, marginLeft: INDENT },
  lastLine: { ...row, alignItems: 'center', gap: 8, minHeight: 24, marginLeft: INDENT },
  /** Keeps clear of the button that follows the patient. */
  followable: { ...row, alignItems: 'center', gap: 8, minHeight: 24, marginLeft: INDENT, marginRight: 34 },
  titres: { ...fill, marginHorizontal: 8 },
  titre: { fontSize: 18, lineHeight: 24, fontWeight: 'bold', color: GREY },
  date: { fontSize: 14, lineHeight: 24, color: GREY },
  sousTitre: { ...fill, fontSize: 15, lineHeight: 20, color: GREY },
  patient: { ...fill, fontSize: 13, fontStyle: 'italic', textAlign: 'right', color: GREY },

  unreadText: { fontWeight: 'bold', color: BLACK },
  inactiveText: { fontStyle: 'italic' },
  mssText: MSS_TEXT ? { color: MSS_TEXT } : {},
});

export interface RowLook {
  frame: Kept<ViewStyle>;
  titre: Kept<TextStyle>;
  sousTitre: Kept<TextStyle>;
  date: Kept<TextStyle>;
  patient: Kept<TextStyle>;
  /** Of the pictures. */
  color: string;
}

const looks = new Map<string, RowLook>();

/** Rows of one kind share their styles. */
export function getLook({ estLue, areMembersInactive = false, type }: ConversationLight): RowLook {
  const isMss = MSS_TEXT !== undefined && (type === 'MSS' || type === 'MSSPatient');
  const kind = [estLue, areMembersInactive, isMss].join();
  const known = looks.get(kind);
  if (known) return known;

  const { row: frame, unread, inactive, titre, sousTitre, date, patient, ...others } = conversationRowStyles;
  const texts = [!estLue && others.unreadText, areMembersInactive && others.inactiveText, isMss && others.mssText];
  const look = {
    frame: [frame, !estLue && unread, areMembersInactive && inactive],
    titre: [titre, ...texts],
    sousTitre: [sousTitre, ...texts],
    date: [date, ...texts],
    patient: [patient, ...texts],
    color: (isMss && MSS_TEXT) || (estLue ? GREY : BLACK),
  };
  looks.set(kind, look);
  return look;
}
