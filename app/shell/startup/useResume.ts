import { useEffect } from 'react';

import { getConfigurationFront } from '@/auth/connection/getFeatureConfiguration';
import { renewIdentity } from '@/auth/connection/getInformationsPsConnecte';
import { checkCertificate } from '@/auth/connection/offerRenewal';
import { registerMissingDevice } from '@/auth/connection/updatePushNotifId';
import { configurePush } from '@/auth/notifications/configurePush';
import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { raiseRefreshFlag } from '@/core/store/eventSlice';
import { type AppThunk, store } from '@/core/store/storeReference';
import { WebSocketService } from '@/messagerie/live/WebSocketService';
import { reloadOpenPatient } from '@/nimbra/patient/patientActions';
import { getPatientVisit } from '@/nimbra/patient/patientVisit';
import { appState } from '@/platform/appState';
import { logFailure } from '@/platform/log';
import { push } from '@/platform/push';

/** After this time in the background, patient data on the screen are too old to work with, in milliseconds. */
const FRESH_FOR = 60 * 60 * 1000;

const PATIENT_DATA = [
  'agendaRefresh',
  'documentRefresh',
  'formsRefresh',
  'habilitationsRefresh',
  'hospitalizationsRefresh',
  'newsRefresh',
  'patientStatusRefresh',
  'taskRefresh',
  'worklistRefresh',
] as const;

/**
 * Loads the open record, the tasks and the agenda again: after a night they would pass for today's. The list of patients
 * stays, as a refresh would end its search.
 */
const refreshPatientData = (): AppThunk => (dispatch, getState) => {
  if (!getState().globalStatus.hasInternetConnection) return;
  for (const flag of PATIENT_DATA) dispatch(raiseRefreshFlag(flag));
  const visit = getPatientVisit();
  if (visit) void dispatch(reloadOpenPatient(visit.patient.Id, ''));
};

const listen = (): AppThunk<Promise<void>> => (_dispatch, getState) => {
  const { idTechPs, listeDelegants } = getState().userConnectionInfos;
  return WebSocketService.startConnection(idTechPs, listeDelegants);
};

/** Follows the inboxes again, with those that were delegated meanwhile. */
const followInboxes = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().globalStatus.hasInternetConnection) return;
  dispatch(listen()).catch(logFailure('startConnection'));
  if (getState().userConnectionInfos.idTechPs && (await dispatch(renewIdentity()))) await dispatch(listen());
};

/** Loads again what may have changed while the app was in the background. */
export function useResume(): void {
  useEffect(() => {
    let last = appState.getCurrent();
    let leftAt = Date.now();
    return appState.addListener((state) => {
      if (last !== 'active' && state === 'active') {
        void store.dispatch(getConfigurationFront());
        void store.dispatch(registerMissingDevice());
        configurePush().catch(logFailure('configurePush'));
        store.dispatch(followInboxes()).catch(logFailure('followInboxes'));
        store.dispatch(checkCertificate()).catch(logFailure('checkCertificate'));
        ClientCertificate.reconnect().catch(logFailure('reconnect'));
        push.cancelDisplayed().catch(logFailure('cancelDisplayed'));
        push.setBadgeCount(0).catch(logFailure('setBadgeCount'));
        if (Date.now() - leftAt > FRESH_FOR) store.dispatch(refreshPatientData());
      }
      if (last === 'active') leftAt = Date.now();
      last = state;
    });
  }, []);
}
