import { isAxiosError } from 'axios';

import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import { _isAccessPatientFolder, isNimbra } from '@/core/config/featureSwitchboard';
import { type Id, isSameId } from '@/core/ids';
import { createLatest } from '@/core/latest';
import { NavigationService } from '@/core/navigation/NavigationService';
import { setResetPatientFile } from '@/core/store/eventSlice';
import { openLink } from '@/core/store/openLink';
import type { AppThunk } from '@/core/store/storeReference';
import type { Visit } from '@/core/visit';
import { getPatientVisit, openPatientRecord } from '@/nimbra/patient/patientVisit';
import { PatientService } from '@/nimbra/services/PatientService';
import { getRights } from '@/nimbra/user/rights';
import { log, logError } from '@/platform/log';
import { setInitWithPatient } from '../brouillon/envoiMessageSlice';
import { getOpening } from './opening';

const latest = createLatest();

const showNotFound = (message: unknown) => NavigationService.navigate({ name: 'NotFound', params: { message } });

/** The server says in its answer why it doesn't give a patient. */
const getServerAnswer = (error: unknown): unknown => (isAxiosError(error) ? error.response?.data : undefined);

/** Opens a patient's file in the patient area, unless the asker's visit is over by then. True when it has opened. */
export const openPatientFile =
  (ippr: Id, asker?: Visit): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const getAccount = () => getState().userConnectionInfos.idTechPsIdentifie;
    const [account, opening, visit] = [getAccount(), getOpening(), getPatientVisit()];
    if (!isNimbra || !_isAccessPatientFolder() || !account) return false;
    // Somebody who has gone on to another conversation or record would take the file for that of its patient.
    const isWanted = () =>
      asker?.isCurrent() !== false &&
      isSameId(getAccount(), account) &&
      getOpening() === opening &&
      getPatientVisit() === visit;
    try {
      const answer = await latest(new PatientService().searchPatientById(ippr, account));
      const patient = answer?.value.data;
      if (!patient?.Id || !isWanted()) return false;
      dispatch(openPatientRecord(patient));
      return true;
    } catch (error) {
      logError('openPatientFile', error);
      if (isWanted()) showNotFound(getServerAnswer(error));
      return false;
    }
  };

/** Shows a patient's record where the edition has it: in the patient area, or on the region's web pages. */
export const showPatientRecord =
  (ippr: Id, from: 'Conversation' | 'BoiteReception' | 'ChoixPatient'): AppThunk =>
  (dispatch) => {
    if (!isNimbra || !_isAccessPatientFolder()) {
      const page = getAppConfig().liens.DOSSIER_PATIENT.replace('{0}', () => encodeURIComponent(ippr));
      void dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(page, true)));
    } else if (!isSameId(getPatientVisit()?.patient.Id, ippr)) {
      void dispatch(openPatientFile(Number.parseInt(String(ippr), 10)));
    } else {
      // His record is open already: the conversation was opened from it, or the row stands in it.
      if (from === 'Conversation') NavigationService.back();
      dispatch(setResetPatientFile(true));
      dispatch(setInitWithPatient(false));
      NavigationService.returnTo('DetailPatient');
    }
  };

/** Begins the creation of a patient in the patient area, for whoever may create one. */
export const openCreationPatient = (): AppThunk => (_dispatch, getState) => {
  if (!isNimbra) return;
  if (getRights(getState()).user('CanCreatePatients')) {
    NavigationService.navigate({ name: 'SearchVigilance', params: { returnToMessagerie: true } });
    return;
  }
  log("L'utilisateur n'a pas les droits pour accéder à la création de patient");
  showNotFound("Vous n'avez pas les droits vous permettant de créer des patients.");
};
