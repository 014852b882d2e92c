import { NavigationService } from '@/core/navigation/NavigationService';
import { afterAccountChange } from '@/core/store/afterAccountChange';
import { type AppThunk, store } from '@/core/store/storeReference';
import { createVisit, type Visit } from '@/core/visit';
import type { Patient } from '../services/PatientService.types';
import { NO_RIGHTS_ON_FILE, setUserRightsOnPatientFile } from '../user/connectedUserInfosSlice';
import { getPatientName } from './getPatientName';
import { patientClosed, patientOpened } from './patientSlice';

/** A visit to a patient's record, from the tap that opens it until it is left. */
export interface PatientVisit extends Visit {
  id: number;
  /** The patient as he was when the record opened. */
  patient: Patient;
}

let last: PatientVisit | null = null;

export const getPatientVisit = () => (last?.isCurrent() ? last : null);

/**
 * Opens a patient's record. Every place of the app uses this function. A record that is already open closes first,
 * with the screens above it.
 */
export const openPatientRecord =
  (patient: Patient): AppThunk =>
  (dispatch) => {
    dispatch(closePatientRecord());
    const id = (last?.id ?? 0) + 1;
    dispatch(patientOpened({ patient, visitId: id }));
    // The visit depends on the store, so that a logout ends it too.
    last = { id, patient, ...createVisit(() => store.getState().patient.visitId) };
    NavigationService.navigate({ name: 'DetailPatient', params: { patientName: getPatientName(patient) } });
  };

/** Ends the visit. Called by the record's screen when it closes. */
export const endPatientVisit =
  (visit: PatientVisit | null): AppThunk =>
  (dispatch) => {
    if (!visit?.isCurrent()) return;
    dispatch(patientClosed());
    dispatch(setUserRightsOnPatientFile(NO_RIGHTS_ON_FILE));
  };

/** Closes the open record, if there is one, and the screens above it. */
export const closePatientRecord = (): AppThunk => (dispatch) => {
  dispatch(endPatientVisit(getPatientVisit()));
  NavigationService.close('DetailPatient');
};

/**
 * Closes the screens above the patient list when another account is chosen: a task, an event or an identity typed for
 * one account would be sent in the name of the next.
 */
export const leavePatientScreensOnAccountChange = afterAccountChange((_account, dispatch) => {
  dispatch(endPatientVisit(getPatientVisit()));
  NavigationService.closeAbove('PatientsList');
});
