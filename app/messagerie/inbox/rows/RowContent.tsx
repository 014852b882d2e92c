import { type StyleProp, Text, type TextStyle, View } from 'react-native';

import type { ConversationLight } from '@/api/conversation.types';
import { _chooseIconTypeConv } from '@/core/conversationTypes';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { OpeningIcon } from '@/ui/icons/OpeningIcon';
import { Picture } from '@/ui/icons/Picture';
import { TOUCH_SIZE } from '@/ui/styles/shared';
import { isImportant, isQuestion } from '../../boites/inbox.rules';
import { getSearchKey } from '../../documents/document.rules';
import { conversationRowStyles as styles, ICON_SIZE, MARKER_COLOR, type RowLook } from './conversationRowStyles';
import type { RowView } from './row.rules';

interface RowContentProps {
  row: ConversationLight;
  view: RowView;
  look: RowLook;
  date: string;
  isFolder: boolean;
  /** Whether the last line ends with a button that follows the patient. */
  isFollowable: boolean;
  /** Whether links lie over the first line, which then leaves them room. */
  hasLinks?: boolean;
}

const getMarkers = ({ indicateursNonLu }: ConversationLight): GlyphName[] => [
  ...(isImportant(indicateursNonLu) ? (['exclamation-circle'] as const) : []),
  ...(isQuestion(indicateursNonLu) ? (['question-circle'] as const) : []),
];

function getMarks({ aTraiter, favorite, areMembersInactive }: ConversationLight): GlyphName[] {
  const marks: [GlyphName, boolean | null | undefined][] = [
    ['check', aTraiter],
    ['star', favorite],
    ['clock', areMembersInactive],
  ];
  return marks.flatMap(([name, isShown]) => (isShown ? name : []));
}

/** The texts of a row: who, what and when, then the patient and the markers. Each text has a single line. */
export function RowContent({ row, view, look, date, isFolder, isFollowable, hasLinks }: RowContentProps) {
  const { estLue, patientIppr, patientLibelle } = row;
  const hasPatient = Boolean(patientIppr);
  const marks = getMarks(row);

  const markers = getMarkers(row);
  const icon = (
    <OpeningIcon opening={getSearchKey(row)} size={ICON_SIZE} color={look.color}>
      <Picture size={ICON_SIZE} color={look.color} name={_chooseIconTypeConv(row, () => isFolder)} />
    </OpeningIcon>
  );

  return (
    <>
      {hasLinks ? (
        <View style={[styles.underLinks, { height: view.titres.length * TOUCH_SIZE }]}>{icon}</View>
      ) : (
        <View style={styles.firstLine}>
          {icon}
          <Line style={look.titre}>{view.titres[0]}</Line>
          {view.isMuted && <Glyph solid name="bell-slash" size={16} color="#9e9e9e" />}
          <Line style={look.date}>{date}</Line>
        </View>
      )}
      {view.isDelegated || markers.length > 0 ? (
        <View style={styles.line}>
          {view.isDelegated && (
            <Picture size={ICON_SIZE} color={look.color} name="icon-delegant-reception.png" style={styles.indented} />
          )}
          <Line style={look.besideMarkers}>{view.sousTitre}</Line>
          {markers.map((name) => (
            <Glyph solid key={name} name={name} size={20} color={look.color} />
          ))}
        </View>
      ) : (
        <Line style={look.sousTitre}>{view.sousTitre}</Line>
      )}
      {marks.length > 0 && (
        <View style={styles.marks}>
          {marks.map((name) => (
            <Glyph solid key={name} name={name} size={16} color={MARKER_COLOR} />
          ))}
          {hasPatient && <Line style={look.besideMarks}>{patientLibelle}</Line>}
        </View>
      )}
      {hasPatient && marks.length === 0 && <Line style={look.patient}>{patientLibelle}</Line>}
      {hasPatient && !isFollowable && (
        <Picture
          size={ICON_SIZE}
          color={look.color}
          name={`boiteReception/icon-ZERV-${estLue ? 'lue' : 'non-lue'}.png`}
          style={styles.folder}
        />
      )}
    </>
  );
}

function Line({ style, children }: { style: StyleProp<TextStyle>; children?: string | null }) {
  return (
    <Text numberOfLines={1} style={style}>
      {children}
    </Text>
  );
}
