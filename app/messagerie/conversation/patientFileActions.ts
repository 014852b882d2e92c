import { isAxiosError } from 'axios';

import type { ConversationLight } from '@/api/conversation.types';
import { setPsIdentifie } from '@/auth/connection/setPsIdentifie';
import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import { _isAccessPatientFolder, isNimbra } from '@/core/config/featureSwitchboard';
import { type Id, isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { mayCloseForm } from '@/core/navigation/mayCloseForm';
import { getAccount } from '@/core/store/currentAccount';
import { setResetPatientFile } from '@/core/store/eventSlice';
import { openLink } from '@/core/store/openLink';
import type { AppThunk } from '@/core/store/storeReference';
import { visitAccount } from '@/core/store/visitAccount';
import { createVisit, type Visit } from '@/core/visit';
import { getPatientVisit, openPatientRecord } from '@/nimbra/patient/patientVisit';
import { readPatient } from '@/nimbra/patient/readPatient';
import { canAccessNimbra } from '@/nimbra/user/accountActedFor';
import { getRights } from '@/nimbra/user/rights';
import { log, logError, logFailure } from '@/platform/log';
import { setInitWithPatient } from '../brouillon/envoiMessageSlice';
import { mayActFor } from '../sollicitation/mayCloseFormulaire';
import { getOpening } from './opening';

/** The screen on which a patient's record is asked for. */
type Origin = 'Conversation' | 'BoiteReception' | 'ChoixPatient';

const records = createVisit();

/** Asks before the forms above the open record close. */
const mayOpenRecord = () => mayCloseForm('Dossier patient', 'Ouvrir ce dossier', 'Ouvrir', 'DetailPatient');

const showNotFound = (message: unknown) => NavigationService.navigate({ name: 'NotFound', params: { message } }, false);

/** The server's answer, which says why it refuses to give a patient. */
const getServerAnswer = (error: unknown): unknown => (isAxiosError(error) ? error.response?.data : undefined);

/**
 * Opens a patient's record in the patient area, unless `asker` ends before the answer comes. Gives true when it has
 * opened.
 */
export const openPatientFile =
  (ippr: Id, asker?: Visit): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const [account, author, opening, visit] = [getAccount(getState()), visitAccount(), getOpening(), getPatientVisit()];
    if (!isNimbra || !_isAccessPatientFolder() || !account) return false;
    // If the user opens another conversation or record before the answer comes, this record doesn't open: he would take
    // it for that of the other patient.
    const isWanted = () =>
      asker?.isCurrent() !== false && author.isCurrent() && getOpening() === opening && getPatientVisit() === visit;
    try {
      const answer = await records.ask('patient', readPatient(ippr, account));
      const patient = answer?.value;
      if (!patient || !isWanted()) return false;
      // One record is open at a time: opening this one closes the other with the forms above it.
      if (!(await mayOpenRecord()) || !isWanted()) return false;
      dispatch(openPatientRecord(patient));
      return true;
    } catch (error) {
      logError('openPatientFile', error);
      if (isWanted()) showNotFound(getServerAnswer(error));
      return false;
    }
  };

/** Goes back to the open record, from which the conversation, or its row, was opened. */
const returnToRecord =
  (from: Origin): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const record = getPatientVisit();
    if (!(await mayOpenRecord()) || !record?.isCurrent()) return;
    if (from === 'Conversation') NavigationService.back();
    dispatch(setResetPatientFile(true));
    dispatch(setInitWithPatient(false));
    NavigationService.returnTo('DetailPatient');
  };

/** Shows a patient's record: in the patient area, or on the region's web pages in an edition without one. */
export const showPatientRecord =
  (ippr: Id, from: Origin): AppThunk =>
  (dispatch) => {
    if (!isNimbra || !_isAccessPatientFolder()) {
      const page = getAppConfig().liens.DOSSIER_PATIENT.replace('{0}', () => encodeURIComponent(ippr));
      void dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(page, true)));
    } else if (isSameId(getPatientVisit()?.patient.Id, ippr)) void dispatch(returnToRecord(from));
    else void dispatch(openPatientFile(Number.parseInt(String(ippr), 10)));
  };

/** Shows the record of a row's patient in the name of the account that holds the row, which alone may see him. */
export const showPatientOfRow =
  ({ patientIppr, idTechPsDelegant }: ConversationLight): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const mayOpen = mayActFor(idTechPsDelegant, 'Dossier patient', 'Ouvrir ce dossier');
    if (!patientIppr || !(await dispatch(mayOpen))) return;
    if (!isSameId(idTechPsDelegant, getAccount(getState()))) {
      dispatch(setPsIdentifie(idTechPsDelegant)).catch(logFailure('setPsIdentifie'));
    }
    dispatch(showPatientRecord(patientIppr, 'BoiteReception'));
  };

/** Starts the creation of a patient in the patient area, if the user has that right. */
export const openCreationPatient = (): AppThunk => (_dispatch, getState) => {
  if (!isNimbra) return;
  if (getRights(getState()).user('CanCreatePatients') && canAccessNimbra(getState())) {
    // A notification may have interrupted another creation: its screens stay open under this one.
    NavigationService.navigate('Patients');
    NavigationService.layOver('SearchVigilance', { returnToMessagerie: true }, () => false);
    return;
  }
  log("L'utilisateur n'a pas les droits pour accéder à la création de patient");
  showNotFound("Vous n'avez pas les droits vous permettant de créer des patients.");
};
