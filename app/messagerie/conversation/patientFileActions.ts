import { isAxiosError } from 'axios';

import { _isAccessPatientFolder, isNimbra } from '../../core/config/featureSwitchboard';
import type { Id } from '../../core/ids';
import { NavigationService } from '../../core/navigation/NavigationService';
import type { AppThunk } from '../../core/store/storeReference';
import { setPatientData } from '../../nimbra/patient/patientSlice';
import { coordinationCall } from '../../nimbra/services/coordinationClient';
import { log, logError } from '../../platform/log';

interface PatientFile extends Record<string, unknown> {
  Id?: Id;
  LastName?: string;
  BirthLastName?: string;
  FirstName?: string;
  BirthFirstName?: string;
  IsConnectedUserFavorite?: boolean;
}

const showNotFound = (message: unknown) => NavigationService.navigate({ name: 'NotFound', params: { message } });

/** The server says in its answer why it doesn't give a patient. */
function getServerText(error: unknown): string | undefined {
  const data: unknown = isAxiosError(error) ? error.response?.data : undefined;
  if (typeof data === 'string') return data;
  const message = typeof data === 'object' && data !== null && 'message' in data ? data.message : undefined;
  return typeof message === 'string' ? message : undefined;
}

/** Opens a patient's file in the patient area. */
export const openPatientFile =
  (ippr: Id, goBackToConv?: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!isNimbra || !_isAccessPatientFolder()) return;
    try {
      const question = { patientId: ippr, connectedUserId: getState().userConnectionInfos.idTechPsIdentifie };
      const { data: patient } = await coordinationCall<PatientFile>('GET', 'patient_searchPatientsById', question);
      if (!patient?.Id) return;
      dispatch(setPatientData(patient));
      const names = [patient.LastName || patient.BirthLastName, patient.FirstName || patient.BirthFirstName];
      const patientName = names.filter(Boolean).join(' ');
      const params = { patientName, isFavourite: patient.IsConnectedUserFavorite, goBackToConv };
      NavigationService.navigate({ name: 'DetailPatient', params });
    } catch (error) {
      logError('openPatientFile', error);
      showNotFound(getServerText(error));
    }
  };

/** Begins the creation of a patient in the patient area, for whoever may create one. */
export const openCreationPatient = (): AppThunk => (_dispatch, getState) => {
  if (!isNimbra) return;
  if (getState().connectedUserInfos.userRights?.CanCreatePatients) {
    NavigationService.navigate({ name: 'SearchVigilance', params: { returnToMessagerie: true } });
    return;
  }
  log("L'utilisateur n'a pas les droits pour accéder à la création de patient");
  showNotFound("Vous n'avez pas les droits vous permettant de créer des patients.");
};
