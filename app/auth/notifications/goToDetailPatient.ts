import type { Id } from '@/core/ids';
import { setMainTab } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { openPatientFile } from '@/messagerie/conversation/patientFileActions';
import { setIsLoadingForRedirection } from './notificationSlice';

/** Selects the patients' tab and opens a record there, or the error screen. It never fails. */
export const goToDetailPatient =
  (patientId: Id): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setIsLoadingForRedirection(true));
    dispatch(setMainTab('Patients'));
    await dispatch(openPatientFile(patientId));
    dispatch(setIsLoadingForRedirection(false));
  };
