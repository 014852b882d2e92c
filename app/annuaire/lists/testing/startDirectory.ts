import { combineReducers, configureStore } from '@reduxjs/toolkit';

import { registerLegacyApi } from '../../../api/legacy/Api';
import { networkLayer } from '../../../auth/testing/fakeCertificate';
import { server } from '../../../auth/testing/fakeHttp';
import { registerServerSwitches } from '../../../core/config/appConfig';
import { eventSlice } from '../../../core/store/eventSlice';
import { globalStatusSlice } from '../../../core/store/globalStatusSlice';
import { type AppDispatch, type AppStore, registerStore } from '../../../core/store/storeReference';
import {
  setUserAgirAuNomDe,
  setUserConnectionInfos,
  userConnectionInfosSlice,
} from '../../../core/store/userConnectionInfosSlice';
import { conversationSlice } from '../../../messagerie/conversation/conversationSlice';
import { messagerieSlice } from '../../../messagerie/inbox/messagerieSlice';
import { type Workflow, workflowSlice } from '../../../messagerie/workflow/workflowSlice';
import type { RootState } from '../../../shell/store/RootState';
import { fileActiveSlice } from '../../patients/fileActiveSlice';
import { searchSlice } from '../../search/searchSlice';
import { professionnelsSlice } from '../professionnelsSlice';

// Time goes on by itself, and what toasts left waiting ends with the tests.
beforeAll(() => {
  jest.useFakeTimers({ advanceTimers: true, doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
});
afterAll(() => {
  jest.useRealTimers();
});

const reducer = combineReducers({
  conversation: conversationSlice.reducer,
  event: eventSlice.reducer,
  globalStatus: globalStatusSlice.reducer,
  messagerie: messagerieSlice.reducer,
  patientMs: fileActiveSlice.reducer,
  professionnels: professionnelsSlice.reducer,
  search: searchSlice.reducer,
  userConnectionInfos: userConnectionInfosSlice.reducer,
  workflow: workflowSlice.reducer,
});

type Start = Partial<Pick<RootState, 'search'>> & { creating?: Workflow };

/** The directory's part of the store: professional 12 is connected, and 30 has delegated his account to him. */
export function startDirectory({ creating = {}, ...start }: Start = {}): AppStore {
  const real = configureStore({ reducer, preloadedState: { workflow: { creating }, ...start } });
  const store: AppStore = { dispatch: real.dispatch as AppDispatch, getState: () => real.getState() as RootState };
  registerStore(store);
  registerServerSwitches(() => store.getState().globalStatus.toggleFeatureFromServeur);
  registerLegacyApi({
    readActingIdentity: () => store.getState().userConnectionInfos.idTechPsIdentifie,
    reconnect: () => Promise.resolve(),
  });
  const listeDelegants = [
    { idTechPs: '12', libelle: 'Infirmière Brume', emailMSS: null },
    { idTechPs: '30', libelle: 'Dr Tisane', emailMSS: null },
  ];
  store.dispatch(setUserConnectionInfos({ idTechPs: 12, libelle: 'Brume', listeDelegants }));
  store.dispatch(setUserAgirAuNomDe('12'));
  networkLayer.certificate = 'installed';
  server.received.length = 0;
  server.answers = {};
  return store;
}

/** Lets what is on its way arrive. */
export const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

/** An answer that comes when the test says so. */
export function later() {
  let arrive: (answer: object) => void = () => undefined;
  const answer = new Promise<object>((resolve) => {
    arrive = resolve;
  });
  return { answer, arrive };
}
