import { StyleSheet } from 'react-native';

import type { ConversationLight } from '@/api/conversation.types';
import { COLORS } from '@/core/config/colors';
import { BLACK, row, WHITE } from '@/ui/styles/shared';

export const ICON_SIZE = 22;
const GREY = '#6d6d6d';
export const MARKER_COLOR = '#df6c4c';
/** The text colour of secure mails: a darker shade of their own colour, which would be too pale to read. */
const MSS_TEXT = COLORS.MSS_COLOR ? '#2a6764' : undefined;

/** Leaves room for the picture of the type at the left edge. */
const INDENT = 30;

const text = (fontSize: number, lineHeight: number) => ({ fontSize, lineHeight, color: GREY });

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

  firstLine: { ...row, alignItems: 'flex-start' },
  line: { ...row, alignItems: 'center' },
  marks: { ...row, alignItems: 'center', gap: 8, marginLeft: INDENT },
  withLinks: { justifyContent: 'flex-start', paddingTop: 0 },
  underLinks: { alignItems: 'flex-start', paddingTop: 11, marginBottom: -6 },
  titre: { flexGrow: 1, flexShrink: 1, marginHorizontal: 8, ...text(18, 24), fontWeight: 'bold' },
  date: { flexShrink: 0, marginLeft: 4, ...text(14, 24) },
  sousTitre: { marginLeft: INDENT, ...text(15, 20) },
  besideMarkers: { flexGrow: 1, flexShrink: 1, marginRight: 6 },
  /** Leaves room for the folder, or for the button that follows the patient. */
  patient: { marginLeft: INDENT, marginRight: 30, ...text(13, 24), fontStyle: 'italic', textAlign: 'right' },
  besideMarks: { flexGrow: 1, flexShrink: 1, marginLeft: 0 },
  /** Lets this icon stand in the indent of the text beside it. */
  indented: { marginRight: -ICON_SIZE },
  folder: { position: 'absolute', right: 10, bottom: 7 },

  unreadText: { fontWeight: 'bold', color: BLACK },
  inactiveText: { fontStyle: 'italic' },
  mssText: MSS_TEXT ? { color: MSS_TEXT } : {},
});

/** The styles of a kind of row, made once for all its rows. */
function createLook(isUnread: boolean, isInactive: boolean, isMss: boolean) {
  const { row: frame, unread, inactive, titre, sousTitre, date, patient, ...others } = conversationRowStyles;
  const color = (isMss && MSS_TEXT) || (isUnread ? BLACK : GREY);
  const texts = [isUnread && others.unreadText, isInactive && others.inactiveText, isMss && others.mssText];
  return {
    color,
    frame: [frame, isUnread && unread, isInactive && inactive],
    titre: [titre, ...texts],
    sousTitre: [sousTitre, ...texts],
    /** The same text when it shares its line with others. */
    besideMarkers: [sousTitre, others.besideMarkers, ...texts],
    date: [date, ...texts],
    patient: [patient, ...texts],
    besideMarks: [patient, others.besideMarks, ...texts],
  };
}

export type RowLook = ReturnType<typeof createLook>;

const looks = new Map<string, RowLook>();

export function getLook({ estLue, areMembersInactive, type }: ConversationLight): RowLook {
  const kind = [!estLue, Boolean(areMembersInactive), type === 'MSS' || type === 'MSSPatient'] as const;
  const key = kind.join();
  const look = looks.get(key) ?? createLook(...kind);
  looks.set(key, look);
  return look;
}
