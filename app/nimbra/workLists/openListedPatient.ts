import type { Id } from '@/core/ids';
import { setWorklistPatientLoading } from '@/core/store/eventSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { goToDetailPatient } from '../notifications/redirections';

/** Opens a record from a work list. An overlay covers the list until the record opens. */
export const openListedPatient =
  (patientId: Id): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().event.worklistPatientLoading) return;
    dispatch(setWorklistPatientLoading(true));
    await dispatch(goToDetailPatient(patientId));
    dispatch(setWorklistPatientLoading(false));
  };
