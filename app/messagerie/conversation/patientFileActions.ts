import { isAxiosError } from 'axios';

import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import { _isAccessPatientFolder, isNimbra } from '@/core/config/featureSwitchboard';
import type { Id } from '@/core/ids';
import { createLatest } from '@/core/latest';
import { NavigationService } from '@/core/navigation/NavigationService';
import { setResetPatientFile } from '@/core/store/eventSlice';
import { openLink } from '@/core/store/openLink';
import type { AppThunk } from '@/core/store/storeReference';
import { setPatientData } from '@/nimbra/patient/patientSlice';
import { coordinationCall } from '@/nimbra/services/coordinationClient';
import { log, logError } from '@/platform/log';
import { setInitWithPatient } from '../brouillon/envoiMessageSlice';
import { getOpening } from './opening';

interface PatientFile extends Record<string, unknown> {
  Id?: Id;
  LastName?: string;
  BirthLastName?: string;
  FirstName?: string;
  BirthFirstName?: string;
  IsConnectedUserFavorite?: boolean;
}

const latest = createLatest();

const showNotFound = (message: unknown) => NavigationService.navigate({ name: 'NotFound', params: { message } });

/** The server says in its answer why it doesn't give a patient. */
const getServerAnswer = (error: unknown): unknown => (isAxiosError(error) ? error.response?.data : undefined);

/** Opens a patient's file in the patient area. */
export const openPatientFile =
  (ippr: Id, goBackToConv?: 'Conversation' | 'BoiteReception'): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!isNimbra || !_isAccessPatientFolder()) return;
    // Somebody who has gone on to another conversation would take the file for that of its patient.
    const opening = getOpening();
    try {
      const question = { patientId: ippr, connectedUserId: getState().userConnectionInfos.idTechPsIdentifie };
      const answer = await latest(coordinationCall<PatientFile>('GET', 'patient_searchPatientsById', question));
      const patient = answer?.value.data;
      if (!patient?.Id || getOpening() !== opening) return;
      dispatch(setPatientData(patient));
      const names = [patient.LastName || patient.BirthLastName, patient.FirstName || patient.BirthFirstName];
      const patientName = names.filter(Boolean).join(' ');
      const params = { patientName, isFavourite: patient.IsConnectedUserFavorite, goBackToConv };
      NavigationService.navigate({ name: 'DetailPatient', params });
    } catch (error) {
      logError('openPatientFile', error);
      if (getOpening() === opening) showNotFound(getServerAnswer(error));
    }
  };

/** Shows a patient's record where the edition has it: in the patient area, or on the region's web pages. */
export const showPatientRecord =
  (ippr: Id, from: 'Conversation' | 'BoiteReception'): AppThunk =>
  (dispatch, getState) => {
    if (!isNimbra || !_isAccessPatientFolder()) {
      const page = getAppConfig().liens.DOSSIER_PATIENT.replace('{0}', () => encodeURIComponent(ippr));
      void dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(page, true)));
    } else if (getState().globalStatus.selectedMainTabRoute !== 'Patients') {
      void dispatch(openPatientFile(Number.parseInt(String(ippr), 10), from));
    } else if (from === 'BoiteReception') {
      // The list stands in the record itself.
      dispatch(setResetPatientFile(true));
    } else {
      NavigationService.back();
      dispatch(setResetPatientFile(true));
      dispatch(setInitWithPatient(false));
      NavigationService.returnTo('DetailPatient');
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
