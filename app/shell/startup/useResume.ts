import { useEffect } from 'react';

import { getConfigurationFront } from '@/auth/connection/getFeatureConfiguration';
import { renewIdentity } from '@/auth/connection/getInformationsPsConnecte';
import { checkCertificate } from '@/auth/connection/offerRenewal';
import { registerMissingDevice } from '@/auth/connection/updatePushNotifId';
import { configurePush } from '@/auth/notifications/configurePush';
import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { type AppThunk, store } from '@/core/store/storeReference';
import { WebSocketService } from '@/messagerie/live/WebSocketService';
import { appState } from '@/platform/appState';
import { logError } from '@/platform/log';
import { push } from '@/platform/push';

const listen = (): AppThunk<Promise<void>> => (_dispatch, getState) => {
  const { idTechPs, listeDelegants } = getState().userConnectionInfos;
  return WebSocketService.startConnection(idTechPs, listeDelegants);
};

/** Follows the inboxes again, with those that were delegated meanwhile. */
const followInboxes = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().globalStatus.hasInternetConnection) return;
  dispatch(listen()).catch((error: unknown) => logError('startConnection', error));
  if (getState().userConnectionInfos.idTechPs && (await dispatch(renewIdentity()))) await dispatch(listen());
};

/** Loads again what may have changed while the app was in the background. */
export function useResume(): void {
  useEffect(() => {
    let last = appState.getCurrent();
    return appState.addListener((state) => {
      if (last !== 'active' && state === 'active') {
        void store.dispatch(getConfigurationFront());
        store.dispatch(registerMissingDevice());
        configurePush().catch((error: unknown) => logError('configurePush', error));
        store.dispatch(followInboxes()).catch((error: unknown) => logError('followInboxes', error));
        store.dispatch(checkCertificate()).catch((error: unknown) => logError('checkCertificate', error));
        ClientCertificate.reconnect().catch((error: unknown) => logError('reconnect', error));
        push.cancelDisplayed().catch((error: unknown) => logError('cancelDisplayed', error));
        push.setBadgeCount(0).catch((error: unknown) => logError('setBadgeCount', error));
      }
      last = state;
    });
  }, []);
}
