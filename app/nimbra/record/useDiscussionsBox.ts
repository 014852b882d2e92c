import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { isDiscussionsPatientNimbra } from '@/core/config/featureSwitchboard';
import type { Boite } from '@/core/conversationTypes';
import { isSameId } from '@/core/ids';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { AppThunk } from '@/core/store/storeReference';
import { leavePatientBoite, openBoite } from '@/messagerie/boites/boitesActions';
import { setInitWithPatient } from '@/messagerie/brouillon/envoiMessageSlice';
import type { PatientVisit } from '../patient/patientVisit';

const boxOf = (ippr: number): Boite => ({
  name: 'tous',
  menu: 'tous',
  libelle: 'Tous les messages',
  options: { ippr },
});

/** Whether the app's list of conversations now holds those about this patient. */
export const useIsBoxOf = (visit: PatientVisit | null) =>
  useCommonSelector(({ messagerie }) => isSameId(messagerie.selectedBoite.options?.ippr, visit?.patient.Id));

const leaveMessaging = (): AppThunk => (dispatch) => {
  dispatch(leavePatientBoite());
  dispatch(setInitWithPatient(false));
};

/**
 * While the record is in front, it uses the inbox's list for the conversations about its patient. The inbox gets it
 * back when the record closes.
 */
export function useDiscussionsBox(visit: PatientVisit, isOpen: boolean): void {
  const dispatch = useCommonDispatch();
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const isFocused = useIsFocused();
  const isSelected = useIsBoxOf(visit);
  const hasDiscussions = isOpen && isDiscussionsPatientNimbra();
  const shouldSelect = hasDiscussions && isOnline && isFocused && !isSelected;

  useEffect(() => (hasDiscussions ? () => dispatch(leaveMessaging()) : undefined), [dispatch, hasDiscussions]);
  useEffect(() => {
    if (shouldSelect) dispatch(openBoite(boxOf(visit.patient.Id)));
  }, [dispatch, shouldSelect, visit]);
}
