import { combineReducers, configureStore } from '@reduxjs/toolkit';

import { fileActiveSlice } from '../../../annuaire/patients/fileActiveSlice';
import type { ConversationDetail, ConversationLight, Echange } from '../../../api/conversation.types';
import { registerServerSwitches } from '../../../core/config/appConfig';
import { eventSlice } from '../../../core/store/eventSlice';
import { globalStatusSlice } from '../../../core/store/globalStatusSlice';
import { type AppDispatch, type AppStore, registerStore } from '../../../core/store/storeReference';
import { setUserConnectionInfos, userConnectionInfosSlice } from '../../../core/store/userConnectionInfosSlice';
import type { RootState } from '../../../shell/store/RootState';
import { envoiMessageSlice } from '../../brouillon/envoiMessageSlice';
import { conversationSlice } from '../../conversation/conversationSlice';
import { messagerieSlice } from '../../inbox/messagerieSlice';

/** The app's store as far as an open conversation reaches, with a professional and a colleague who delegated his account. */
export function openStore() {
  const real = configureStore({
    reducer: combineReducers({
      conversation: conversationSlice.reducer,
      envoiMessage: envoiMessageSlice.reducer,
      event: eventSlice.reducer,
      globalStatus: globalStatusSlice.reducer,
      messagerie: messagerieSlice.reducer,
      patientMs: fileActiveSlice.reducer,
      userConnectionInfos: userConnectionInfosSlice.reducer,
    }),
    middleware: (defaults) => defaults({ serializableCheck: false }),
  });
  const store: AppStore = { dispatch: real.dispatch as AppDispatch, getState: () => real.getState() as RootState };
  registerStore(store);
  registerServerSwitches(() => store.getState().globalStatus.toggleFeatureFromServeur);
  const listeDelegants = [
    { idTechPs: 7, libelle: 'Dr Brume', emailMSS: 'brume@mss.example', estDelegueDiscussion: true },
    { idTechPs: 8, libelle: 'Dr Tisane', emailMSS: 'tisane@mss.example', estDelegueDiscussion: true },
  ];
  store.dispatch(setUserConnectionInfos({ idTechPs: '7', idTechPsIdentifie: '7', listeDelegants }));
  return { real, store };
}

export const aMessage = (idEchange: number, dateHeure = '2024-06-20T10:00:00Z', commentaire = ''): Echange => ({
  idEchange,
  dateHeure,
  commentaire,
  auteur: { idTechPs: 7 },
});

export const aRow = (idConversation: number, fields: Partial<ConversationLight> = {}): ConversationLight => ({
  idConversation,
  source: 'Chat',
  type: 'Conversation',
  idTechPsDelegant: 7,
  titre: 'Pansement',
  date: '2024-06-20T08:00:00Z',
  estLue: true,
  ...fields,
});

export const aDetail = (idConversation: number, fields: Partial<ConversationDetail> = {}): ConversationDetail => ({
  idConversation,
  source: 'Chat',
  type: 'Conversation',
  idTechPsDelegant: 7,
  sujet: `Sujet ${idConversation}`,
  estLue: true,
  listeEchanges: [aMessage(idConversation * 10)],
  listeDestinataires: [{ idTechPs: 7, libelle: 'Dr Brume' }],
  ...fields,
});
