import type { ConversationLight } from '../../../api/conversation.types';
import { _chooseIconTypeConv } from '../../../core/conversationTypes';
import { Glyph, type GlyphName } from '../../../ui/icons/Glyph';
import { BLACK } from '../../../ui/styles/shared';
import { conversationRowStyles as styles, GREY, MARKER_COLOR, MSS_TEXT } from './conversationRowStyles';
import { NotificationToggleIcon } from './NotificationToggleIcon';
import { Box, Line } from './Plain';
import { isImportant, isQuestion, type RowView } from './row.rules';
import { RowPicture } from './RowPicture';

interface RowContentProps {
  row: ConversationLight;
  view: RowView;
  date: string;
  isFolder: boolean;
  /** A button at the end of the last line follows the patient. */
  isFollowable: boolean;
}

/** Who, what, when; then the patient and what is to be done. Each text keeps to its line. */
export function RowContent({ row, view, date, isFolder, isFollowable }: RowContentProps) {
  const { type, estLue, indicateursNonLu, patientIppr, patientLibelle } = row;
  const isMss = type === 'MSS' || type === 'MSSPatient';
  const color = (isMss && MSS_TEXT) || (estLue ? GREY : BLACK);
  const common = [!estLue && styles.unreadText, row.areMembersInactive && styles.inactiveText, isMss && styles.mssText];
  const marks: [GlyphName, boolean | undefined][] = [
    ['check', row.aTraiter],
    ['star', row.favorite],
    ['clock', row.areMembersInactive],
  ];
  const shownMarks = marks.filter(([, isShown]) => isShown);

  return (
    <>
      <Box style={styles.firstLine}>
        <RowPicture name={_chooseIconTypeConv(row, () => isFolder)} color={color} />
        <Box style={styles.titles}>
          {view.titres.map((titre, index) => (
            <Line key={index} style={[styles.title, ...common]}>
              {titre}
            </Line>
          ))}
        </Box>
        {view.isMuted && <NotificationToggleIcon isMuted size={16} color="#9e9e9e" style={styles.bell} />}
        <Line style={[styles.date, ...common]}>{date}</Line>
      </Box>
      <Box style={styles.line}>
        <Box style={styles.gap}>
          {view.isDelegated && <RowPicture name="icon-delegant-reception.png" color={color} />}
        </Box>
        <Line style={[styles.sousTitre, ...common]}>{view.sousTitre}</Line>
        {isImportant(indicateursNonLu) && <Glyph name="exclamation-circle" solid size={20} color={color} />}
        {isQuestion(indicateursNonLu) && <Glyph name="question-circle" solid size={20} color={color} />}
      </Box>
      {(patientIppr || shownMarks.length > 0) && (
        <Box style={styles.line}>
          <Box style={styles.marks}>
            {shownMarks.map(([name]) => (
              <Glyph key={name} name={name} solid size={16} color={MARKER_COLOR} />
            ))}
          </Box>
          {patientIppr && (
            <Line style={[styles.patient, ...common, isFollowable && styles.followable]}>{patientLibelle}</Line>
          )}
          {patientIppr && !isFollowable && (
            <RowPicture name={`boiteReception/icon-ZERV-${estLue ? 'lue' : 'non-lue'}.png`} color={color} />
          )}
        </Box>
      )}
    </>
  );
}
