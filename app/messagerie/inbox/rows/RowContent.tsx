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
        {view.isMuted && null}
        <Line style={look.date}>{date}</Line>
      </Box>
      <Box style={view.isDelegated ? styles.line : styles.indented}>
        {view.isDelegated && null}
        <Line style={look.sousTitre}>{view.sousTitre}</Line>
        {isImportant(indicateursNonLu) && null}
        {isQuestion(indicateursNonLu) && null}
      </Box>
      {(patientIppr || marks.length > 0) && (
        <Box style={isFollowable ? styles.followable : styles.lastLine}>
          {marks.map((name) => (
            null
          ))}
          {patientIppr && <Line style={look.patient}>{patientLibelle}</Line>}
          {patientIppr && !isFollowable && (
            null
          )}
        </Box>
      )}
    </>
  );
}
