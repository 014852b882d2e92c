import { answered } from '@/core/answers';
import { type Id, isSameId } from '@/core/ids';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { isRefused, renewCopies } from '../offline/patientCopies';
import { AddressService } from '../services/AddressService';
import type { Patient } from '../services/PatientService.types';
import { setAdresses, setPatientData, setPatientUnread } from './patientSlice';
import { getPatientVisit } from './patientVisit';
import { readPatient } from './readPatient';

/** Shown when a change was saved but the record couldn't be loaded again, so that nobody saves it a second time. */
export const SAVED_BUT_NOT_READ = 'La modification est enregistrée, mais le dossier n’a pas pu être actualisé.';

function getVisitOf(patientId: Id) {
  const visit = getPatientVisit();
  return isSameId(visit?.patient.Id, patientId) ? visit : null;
}

/** Loads a patient again, if his record is open and stays so. With an empty `failure`, a failure is only logged. */
export const reloadOpenPatient = (patientId: Id, failure = 'Le dossier n’a pas pu être actualisé.') =>
  plainAction({ name: 'reloadOpenPatient', failure }, async (dispatch) => {
    const visit = getVisitOf(patientId);
    try {
      const answer = await visit?.ask('patientData', readPatient(patientId).then(answered));
      if (answer) dispatch(setPatientData(answer.value));
    } catch (error) {
      if (visit?.isCurrent()) dispatch(setPatientUnread(isRefused(error) ? 'refused' : 'failed'));
      throw error;
    }
  });

/** Loads a patient again after a change of his record, which may have been saved also when it failed. */
export const reloadChangedPatient = (patientId: Id, isDone: boolean) =>
  reloadOpenPatient(patientId, isDone ? SAVED_BUT_NOT_READ : '');

/** Shows a patient as the server gives him after a save. An answer still on its way may be older, and is dropped. */
export const showSavedPatient =
  (patient: Patient): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const answer = await getVisitOf(patient.Id)?.ask('patientData', Promise.resolve(patient));
    if (answer) dispatch(setPatientData(answer.value));
    void dispatch(renewCopies([patient]));
  };

export const getAllAddresses = (patientId: Id, failure?: string) =>
  plainAction({ name: 'getAllAddresses', failure }, async (dispatch) => {
    const visit = getVisitOf(patientId);
    const answer = await visit?.ask('addresses', new AddressService().getAddresses(visit.patient.Id));
    if (answer) dispatch(setAdresses(answer.value.data.map((address) => ({ ...address, isOpen: false }))));
  });

/** Loads the patient again, then his addresses. It resolves before the addresses have come. */
export const updateAddressesAndPatient =
  (patientId: Id, failure?: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(reloadOpenPatient(patientId, failure));
    void dispatch(getAllAddresses(patientId, failure));
  };
