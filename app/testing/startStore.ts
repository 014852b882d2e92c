import type { UnknownAction } from '@reduxjs/toolkit';

import { registerConnectionSteps } from '@/auth/connection/connectionSteps';
import { registerNotificationOpeners } from '@/auth/notifications/openTarget';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { registerLiveEvents } from '@/messagerie/live/liveEvents';
import type { RootState } from '@/shell/store/RootState';
import { rootReducer } from '@/shell/store/rootReducer';
import { store } from '@/shell/store/store';
import { backEnd } from './backEnd';
import { networkLayer } from './platform/certificate';

// The areas don't meet unless a test says so.
registerConnectionSteps(() => []);
registerLiveEvents(() => []);
registerNotificationOpeners({});

// Time stands still until a test lets it go on, and what one test left waiting never comes to the next.
beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
});
afterEach(() => {
  jest.useRealTimers();
});

/** Lets everything that is on its way arrive. */
export const settle = (milliseconds = 100) => jest.advanceTimersByTimeAsync(milliseconds);

/** The app's own store as it is after a start, but for the given slices; `watch` sees every action. */
export function startStore(state: Partial<RootState> = {}, watch?: (action: UnknownAction) => void) {
  store.replaceReducer(() => ({ ...rootReducer(undefined, { type: 'start' }), ...state }));
  store.replaceReducer((current, action) => {
    watch?.(action);
    return rootReducer(current, action);
  });
  return store;
}

/** The store of Dr Brume, who is connected and may act for Dr Tisane, before a back end that knows nothing yet. */
export function startConnected(state: Partial<RootState> = {}) {
  const listeDelegants = [
    { idTechPs: 7, libelle: 'Dr Brume', emailMSS: 'brume@mss.example', estDelegueDiscussion: true },
    { idTechPs: 8, libelle: 'Dr Tisane', emailMSS: 'tisane@mss.example', estDelegueDiscussion: true },
  ];
  backEnd.reset();
  networkLayer.certificate = 'installed';
  startStore(state);
  store.dispatch(setUserConnectionInfos({ idTechPs: '7', idTechPsIdentifie: '7', listeDelegants }));
  return store;
}
