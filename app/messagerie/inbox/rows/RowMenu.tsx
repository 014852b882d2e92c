import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';

import type { ConversationLight } from '@/api/conversation.types';
import { _isAccessPatientFolder, _isEnableRemoveImportantQuestion } from '@/core/config/featureSwitchboard';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { BottomMenu } from '@/ui/menu/BottomMenu';
import type { MenuEntry } from '@/ui/menu/MenuEntry';
import { WHITE } from '@/ui/styles/shared';
import { showPatientRecord } from '../../conversation/patientFileActions';
import { conversationSelector } from '../../boites/messagerieSelectors';
import { changeStatutImportantConversation, changeStatutQuestionConversation } from '../../boites/statutActions';
import { statutEntriesSelector } from '../../boites/statutEntries';
import { isImportant, isQuestion } from './row.rules';

interface RowMenuProps {
  conversationKey: string;
  onClose: () => void;
}

/** What can be done with a row without opening it. */
export function RowMenu({ conversationKey, onClose }: RowMenuProps) {
  const row = useCommonSelector((state) => conversationSelector(state, conversationKey));

  // A row may leave the list under its open menu.
  const isGone = !row;
  useEffect(() => {
    if (isGone) onClose();
  }, [isGone, onClose]);
  return row ? <OpenMenu row={row} onClose={onClose} /> : null;
}

function OpenMenu({ row, onClose }: { row: ConversationLight; onClose: () => void }) {
  const dispatch = useCommonDispatch();
  const statuts = useCommonSelector(statutEntriesSelector);
  const hasMarkers = useCommonSelector(_isEnableRemoveImportantQuestion);
  const hasAccess = useCommonSelector(_isAccessPatientFolder);
  const { indicateursNonLu, mutee, patientIppr, titre } = row;

  const entries: MenuEntry[] = statuts.map(({ type, getLabel, toggle }) => ({
    label: getLabel(row),
    icon: type === 'TOGGLE_SOURDINE' ? (mutee ? 'bell' : 'bell-slash') : undefined,
    onPress: () => void dispatch(toggle(row)),
  }));
  if (hasMarkers && isImportant(indicateursNonLu)) {
    const onPress = () => void dispatch(changeStatutImportantConversation(row));
    entries.push({ label: 'Retirer marqueur important', onPress });
  }
  if (hasMarkers && isQuestion(indicateursNonLu)) {
    const onPress = () => void dispatch(changeStatutQuestionConversation(row));
    entries.push({ label: 'Marquer comme répondu', onPress });
  }
  if (hasAccess && patientIppr) {
    entries.push({
      label: 'Accéder au dossier',
      onPress: () => dispatch(showPatientRecord(patientIppr, 'BoiteReception')),
    });
  }

  return (
    <BottomMenu label="Actions" entries={entries} onClose={onClose}>
      <Text role="heading" numberOfLines={1} style={styles.title}>
        {titre}
      </Text>
    </BottomMenu>
  );
}

const styles = StyleSheet.create({
  title: {
    alignSelf: 'flex-start',
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderRadius: 16,
    overflow: 'hidden',
    fontSize: 16,
    fontWeight: 'bold',
    backgroundColor: WHITE,
  },
});
