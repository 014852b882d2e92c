import { combineReducers, configureStore } from '@reduxjs/toolkit';

import type { ConversationLight } from '../../../api/conversation.types';
import { registerServerSwitches } from '../../../core/config/appConfig';
import { eventSlice } from '../../../core/store/eventSlice';
import { globalStatusSlice, setConfigurationFrontFromServeur } from '../../../core/store/globalStatusSlice';
import { type AppDispatch, type AppStore, registerStore } from '../../../core/store/storeReference';
import { setUserConnectionInfos, userConnectionInfosSlice } from '../../../core/store/userConnectionInfosSlice';
import type { RootState } from '../../../shell/store/RootState';
import { conversationSlice } from '../../conversation/conversationSlice';
import { messagerieSlice } from '../messagerieSlice';

/** The app's store as far as the inbox reaches, with a professional and a colleague who delegated his account. */
export function openInbox(): AppStore {
  const real = configureStore({
    reducer: combineReducers({
      conversation: conversationSlice.reducer,
      event: eventSlice.reducer,
      globalStatus: globalStatusSlice.reducer,
      messagerie: messagerieSlice.reducer,
      userConnectionInfos: userConnectionInfosSlice.reducer,
    }),
    middleware: (defaults) => defaults({ serializableCheck: false }),
  });
  const store: AppStore = { dispatch: real.dispatch as AppDispatch, getState: () => real.getState() as RootState };
  registerStore(store);
  registerServerSwitches(() => store.getState().globalStatus.toggleFeatureFromServeur);
  const listeDelegants = [
    { idTechPs: 7, libelle: 'Dr Brume', emailMSS: 'brume@mss.example', estDelegueDiscussion: true },
    { idTechPs: 8, libelle: 'Dr Tisane', emailMSS: null, estDelegueDiscussion: false },
  ];
  store.dispatch(setUserConnectionInfos({ idTechPs: '7', idTechPsIdentifie: '7', listeDelegants }));
  const common = {
    conversationTypes: ['Conversation', 'EchangePatient', 'TeleExpertise', 'DemandeAppui'],
    mailTypes: ['MSS', 'MSSPatient', 'CourrierPatient', 'Courrier', 'Resultat', 'RendezVous', 'DGS'],
  };
  store.dispatch(setConfigurationFrontFromServeur({ common }));
  return store;
}

export const aRow = (fields: Partial<ConversationLight> = {}): ConversationLight => ({
  idConversation: 1,
  source: 'Chat',
  type: 'Conversation',
  idTechPsDelegant: 7,
  titre: 'Pansement',
  date: '2024-06-20T08:00:00Z',
  estLue: false,
  archivee: false,
  favorite: false,
  aTraiter: false,
  mutee: false,
  ...fields,
});

/** Lets everything that is on its way arrive. */
export const settle = () => new Promise<void>((resolve) => setTimeout(resolve, 20));
