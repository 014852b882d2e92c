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

// By default no area takes part in the connection steps; a test may register some.
registerConnectionSteps(() => []);
registerLiveEvents(() => []);
registerNotificationOpeners({});

// Fake timers: time passes only when a test advances it, and no timer is left over for the next test.
beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
});
afterEach(() => {
  jest.useRealTimers();
});

/** Advances the time, so that pending answers and timers arrive. */
export const settle = (milliseconds = 100) => jest.advanceTimersByTimeAsync(milliseconds);

/**
 * Starts the app's own store, with the given slices in place of their first state; `watch` is called with every action.
 */
export function startStore(state: Partial<RootState> = {}, watch?: (action: UnknownAction) => void) {
  store.replaceReducer(() => ({ ...rootReducer(undefined, { type: 'start' }), ...state }));
  store.replaceReducer((current, action) => {
    watch?.(action);
    return rootReducer(current, action);
  });
  return store;
}

/** Starts a store in which Dr Brume is connected and may act for Dr Tisane. The back end has no replies yet. */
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
