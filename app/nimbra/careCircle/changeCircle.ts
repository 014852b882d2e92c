import { setHabilitationsRefresh } from '@/core/store/eventSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { setPatientHabilitations } from '../patient/patientSlice';
import type { Habilitation } from '../services/HabilitationService.types';

/**
 * Shows a change of the care circle that the server has accepted, then loads the circle again. Waiting for that reload
 * isn't enough: an editor opened on the old entry would restore an access that was just withdrawn.
 */
export const changeCircle =
  (change: (circle: Habilitation[]) => Habilitation[]): AppThunk =>
  (dispatch, getState) => {
    dispatch(setPatientHabilitations(change(getState().patient.patientHabilitations)));
    dispatch(setHabilitationsRefresh(true));
  };
