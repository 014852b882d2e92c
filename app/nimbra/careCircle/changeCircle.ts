import { setHabilitationsRefresh } from '@/core/store/eventSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { setPatientHabilitations } from '../patient/patientSlice';
import type { Habilitation } from '../services/HabilitationService.types';

/**
 * Shows a change that the server has taken, and reads the circle again. That reload may be slow or fail: an editor
 * opened on the former entry would send back an access that was just withdrawn.
 */
export const changeCircle =
  (change: (circle: Habilitation[]) => Habilitation[]): AppThunk =>
  (dispatch, getState) => {
    dispatch(setPatientHabilitations(change(getState().patient.patientHabilitations)));
    dispatch(setHabilitationsRefresh(true));
  };
