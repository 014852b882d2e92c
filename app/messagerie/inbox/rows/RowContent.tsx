import type { ConversationLight } from '../../../api/conversation.types';
import { _chooseIconTypeConv } from '../../../core/conversationTypes';
import type { GlyphName } from '../../../ui/icons/Glyph';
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
  const { estLue, indicateursNonLu, patientIppr, patientLibelle } = row;
  const { color } = look;
  const marks = getMarks(row);

  return (
    <>
      <Box style={styles.firstLine}>
        <RowPicture name={_chooseIconTypeConv(row, () => isFolder)} color={color} />
        <Box style={styles.titres}>
          {view.titres.map((titre, index) => (
            <Line key={index} style={look.titre}>
              {titre}
            </Line>
          ))}
        </Box>
        {view.isMuted && <RowGlyph name="bell-slash" size={16} color="#9e9e9e" />}
        <Line style={look.date}>{date}</Line>
      </Box>
      <Box style={view.isDelegated ? styles.line : styles.indented}>
        {view.isDelegated && <RowPicture name="icon-delegant-reception.png" color={color} />}
        <Line style={look.sousTitre}>{view.sousTitre}</Line>
        {isImportant(indicateursNonLu) && <RowGlyph name="exclamation-circle" size={20} color={color} />}
        {isQuestion(indicateursNonLu) && <RowGlyph name="question-circle" size={20} color={color} />}
      </Box>
      {(patientIppr || marks.length > 0) && (
        <Box style={isFollowable ? styles.followable : styles.lastLine}>
          {marks.map((name) => (
            <RowGlyph key={name} name={name} size={16} color={MARKER_COLOR} />
          ))}
          {patientIppr && <Line style={look.patient}>{patientLibelle}</Line>}
          {patientIppr && !isFollowable && (
            <RowPicture name={`boiteReception/icon-ZERV-${estLue ? 'lue' : 'non-lue'}.png`} color={color} />
          )}
        </Box>
      )}
    </>
  );
}
