import { useEffect } from 'react';

import { showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import type { AppThunk } from '@/core/store/storeReference';
import { useCommonDispatch } from '@/core/store/hooks';
import { getPatientName } from '../patient/getPatientName';
import { setPatientFavorite } from '../patient/patientSlice';
import type { PatientVisit } from '../patient/patientVisit';
import { type PatientSubmit, useOpenPatient, usePatientSubmit } from '../patient/useOpenPatient';
import { PatientService } from '../services/PatientService';
import { getRights } from '../user/rights';

/** Marks the patient as a favourite or not. The star changes at once, and back if the server refuses. */
const toggleFavorite =
  (visit: PatientVisit, submit: PatientSubmit): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { globalStatus, userConnectionInfos, patient } = getState();
    const { idTechPs } = userConnectionInfos;
    if (!visit.isCurrent() || !idTechPs) return;
    if (!globalStatus.hasInternetConnection || !getRights(getState()).user('CanManagePatientFavorite')) {
      showToast("Vous n'avez pas les droits pour effectuer cette action");
      return;
    }
    const wasFavorite = Boolean(patient.patientData?.IsConnectedUserFavorite);
    const service = new PatientService();
    dispatch(setPatientFavorite(!wasFavorite));
    const isDone = await submit({
      name: 'putFavorite',
      send: (id) =>
        wasFavorite ? service.removePatientFromFavorites(id, idTechPs) : service.addPatientToFavorites(id, idTechPs),
      refreshes: 'patientRefresh',
      failure: 'Les favoris n’ont pas pu être modifiés. Veuillez réessayer.',
      isDiscreet: true,
    });
    if (!isDone && visit.isCurrent()) dispatch(setPatientFavorite(wasFavorite));
  };

/** Updates the name and the star in the header. */
export function useRecordHeader(screen: ScreenProps<'DetailPatient'>, visit: PatientVisit, isOpen: boolean): void {
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient() ?? visit.patient;
  const { navigation } = screen;
  const patientName = getPatientName(patient);
  const isFavourite = Boolean(patient.IsConnectedUserFavorite);

  usePatientSubmit(screen, { putFavorite: (submit) => dispatch(toggleFavorite(visit, submit)) });
  useEffect(() => {
    if (isOpen) navigation.setParams({ patientName, isFavourite });
  }, [isFavourite, isOpen, navigation, patientName]);
}
