import { useEffect } from 'react';

import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { store } from '@/core/store/storeReference';
import { WebSocketService } from '@/messagerie/live/WebSocketService';
import { appState } from '@/platform/appState';
import { logError } from '@/platform/log';
import { push } from '@/platform/push';

/** Loads again what may have changed while the app was in the background. */
export function useResume(): void {
  useEffect(() => {
    let last = appState.getCurrent();
    return appState.addListener((state) => {
      if (last !== 'active' && state === 'active') {
        const { globalStatus, userConnectionInfos } = store.getState();
        if (globalStatus.hasInternetConnection) {
          WebSocketService.startConnection(userConnectionInfos.idTechPs, userConnectionInfos.listeDelegants).catch(
            (error: unknown) => logError('startConnection', error),
          );
        }
        ClientCertificate.reconnect().catch((error: unknown) => logError('reconnect', error));
        push.cancelDisplayed().catch((error: unknown) => logError('cancelDisplayed', error));
        push.setBadgeCount(0).catch((error: unknown) => logError('setBadgeCount', error));
      }
      last = state;
    });
  }, []);
}
