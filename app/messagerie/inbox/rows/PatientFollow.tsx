import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { updateActeurPatient } from '@/annuaire/lists/acteurPatientActions';
import type { ConversationLight } from '@/api/conversation.types';
import { checkPatientInList } from '@/core/helpers/patients';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Picture } from '@/ui/icons/Picture';
import { middle, TOUCH_SIZE } from '@/ui/styles/shared';

interface PatientFollowProps {
  row: ConversationLight;
  isDisabled: boolean;
}

/** Follows the patient, or leaves him; it turns over at once, and back when the server refuses. */
export function PatientFollow({ row, isDisabled }: PatientFollowProps) {
  const { estLue, patientIppr, patientLibelle } = row;
  const ippr = patientIppr ?? '';
  const dispatch = useCommonDispatch();
  const suivis = useCommonSelector(({ professionnels }) => professionnels.listeActeurPatient);
  /** What was asked, until the list it was asked on is replaced. */
  const [asked, setAsked] = useState<{ suivis: typeof suivis; isFollowed: boolean } | null>(null);
  const isFollowed = asked?.suivis === suivis && asked ? asked.isFollowed : checkPatientInList(ippr, suivis);

  const toggle = async () => {
    setAsked({ suivis, isFollowed: !isFollowed });
    const isDone = await dispatch(updateActeurPatient(ippr));
    if (!isDone) setAsked(null);
  };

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
