import type { PatientFileActive } from '@/api/v2/PatientsClient.types';
import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import { _isCreationPatientScreen } from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import { getPatientDisplayName } from '@/core/helpers/patients';
import { openLink } from '@/core/store/openLink';
import type { AppThunk } from '@/core/store/storeReference';
import { openCreationPatient, showPatientRecord } from '@/messagerie/conversation/patientFileActions';
import { workflowSelectors } from '@/messagerie/workflow/workflowSelectors';
import { setWorkflowPatient } from '@/messagerie/workflow/workflowSlice';
import { setSearchText } from '../patients/fileActiveSlice';

/**
 * Adds a patient to the message being created, if its creation asked for one, and returns true. Otherwise opens his
 * record: a message that waits in another tab must not get him.
 */
export const choosePatient =
  (patient: PatientFileActive, isForMessage: boolean): AppThunk<boolean> =>
  (dispatch, getState) => {
    if (patient.supprime) {
      showToast(`Le patient ${getPatientDisplayName(patient)} a été désactivé - ${patient.ippr}`);
      return false;
    }
    if (!isForMessage || !workflowSelectors.current(getState()).type) {
      dispatch(showPatientRecord(patient.ippr, 'ChoixPatient'));
      return false;
    }
    dispatch(setWorkflowPatient(patient));
    dispatch(setSearchText(''));
    return true;
  };

/** Starts the creation of a patient: in the app if the edition allows it, otherwise on the region's web pages. */
export const createPatient = (): AppThunk => (dispatch) => {
  if (_isCreationPatientScreen()) return dispatch(openCreationPatient());
  const page = getAppConfig().liens.CREATION_DOSSIER_PATIENT;
  void dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(page, true)));
};
