import type { ConversationLight } from '@/api/conversation.types';
import { _chooseIconTypeConv } from '@/core/conversationTypes';
import type { GlyphName } from '@/ui/icons/Glyph';
import { conversationRowStyles as styles, MARKER_COLOR, type RowLook } from './conversationRowStyles';
import { Box, Line } from './Plain';
import { isImportant, isQuestion, type RowView } from './row.rules';
import { RowGlyph } from './RowGlyph';
import { RowPicture } from './RowPicture';

interface RowContentProps {
  row: ConversationLight;
  view: RowView;
  look: RowLook;
  date: string;
  isFolder: boolean;
  /** A button at the end of the last line follows the patient. */
  isFollowable: boolean;
}

const getMarkers = ({ indicateursNonLu }: ConversationLight): GlyphName[] => [
  ...(isImportant(indicateursNonLu) ? (['exclamation-circle'] as const) : []),
  ...(isQuestion(indicateursNonLu) ? (['question-circle'] as const) : []),
];

function getMarks({ aTraiter, favorite, areMembersInactive }: ConversationLight): GlyphName[] {
  const marks: [GlyphName, boolean | undefined][] = [
    ['check', aTraiter],
    ['star', favorite],
    ['clock', areMembersInactive],
  ];
  return marks.flatMap(([name, isShown]) => (isShown ? name : []));
}

/** Who, what, when; then the patient and what is to be done. Each text keeps to its line. */
export function RowContent({ row, view, look, date, isFolder, isFollowable }: RowContentProps) {
  const { estLue, patientIppr, patientLibelle } = row;
  const marks = getMarks(row);

  const titres = view.titres.map((titre, index) => (
    <Line key={index} style={look.titre}>
      {titre}
    </Line>
  ));
  const markers = getMarkers(row);

  return (
    <>
      <Box style={styles.firstLine}>
        <RowPicture name={_chooseIconTypeConv(row, () => isFolder)} style={look.picture} />
        {titres.length > 1 ? <Box style={styles.titres}>{titres}</Box> : titres}
        {view.isMuted && <RowGlyph name="bell-slash" size={16} color="#9e9e9e" />}
        <Line style={look.date}>{date}</Line>
      </Box>
      {view.isDelegated || markers.length > 0 ? (
        <Box style={styles.line}>
          {view.isDelegated && <RowPicture name="icon-delegant-reception.png" style={look.indented} />}
          <Line style={look.besideMarkers}>{view.sousTitre}</Line>
          {markers.map((name) => (
            <RowGlyph key={name} name={name} size={20} color={look.picture.color} />
          ))}
        </Box>
      ) : (
        <Line style={look.sousTitre}>{view.sousTitre}</Line>
      )}
      {marks.length > 0 && (
        <Box style={styles.marks}>
          {marks.map((name) => (
            <RowGlyph key={name} name={name} size={16} color={MARKER_COLOR} />
          ))}
          {patientIppr && <Line style={look.besideMarks}>{patientLibelle}</Line>}
        </Box>
      )}
      {patientIppr && marks.length === 0 && <Line style={look.patient}>{patientLibelle}</Line>}
      {patientIppr && !isFollowable && (
        <RowPicture name={`boiteReception/icon-ZERV-${estLue ? 'lue' : 'non-lue'}.png`} style={look.folder} />
      )}
    </>
  );
}
