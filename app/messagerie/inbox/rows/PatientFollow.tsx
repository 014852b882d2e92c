import { StyleSheet } from 'react-native';

import { usePatientFollow } from '@/annuaire/lists/usePatientFollow';
import type { ConversationLight } from '@/api/conversation.types';
import { Touchable } from '@/ui/buttons/Touchable';
import { Picture } from '@/ui/icons/Picture';
import { middle, TOUCH_SIZE } from '@/ui/styles/shared';

interface PatientFollowProps {
  row: ConversationLight;
  isDisabled: boolean;
}

/** The button that follows the row's patient, or stops following him. */
export function PatientFollow({ row, isDisabled }: PatientFollowProps) {
  const { estLue, patientIppr, patientLibelle } = row;
  const { isFollowed, toggle } = usePatientFollow(patientIppr ?? '');

  const add = estLue ? 'ajouter' : 'ajouter-non-lue';
  return (
    <Touchable
      label={`${isFollowed ? 'Ne plus suivre' : 'Suivre'} ${patientLibelle || 'ce patient'}`}
      disabled={isDisabled}
      onPress={() => void toggle()}
      style={styles.button}
    >
      <Picture name={`boiteReception/btn-toggle-patient-file-active-${isFollowed ? 'retirer' : add}.png`} size={22} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { ...middle, position: 'absolute', right: 0, bottom: -4, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
