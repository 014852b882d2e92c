import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';

import { professionnelsSlice } from '@/annuaire/lists/professionnelsSlice';
import { fileActiveSlice } from '@/annuaire/patients/fileActiveSlice';
import { rechercheProfessionnelSlice } from '@/annuaire/search/rechercheProfessionnelSlice';
import { searchSlice } from '@/annuaire/search/searchSlice';
import { notificationSlice } from '@/auth/notifications/notificationSlice';
import { portailSlice } from '@/auth/portail/portailSlice';
import { eventSlice } from '@/core/store/eventSlice';
import { globalStatusSlice } from '@/core/store/globalStatusSlice';
import { reinitAccount, userConnectionInfosSlice } from '@/core/store/userConnectionInfosSlice';
import { envoiMessageReducer } from '@/messagerie/brouillon/envoiMessageSlice';
import { conversationSlice } from '@/messagerie/conversation/conversationSlice';
import { messagerieSlice } from '@/messagerie/boites/messagerieSlice';
import { formulaireExpertSlice } from '@/messagerie/sollicitation/formulaireExpertSlice';
import { visioSlice } from '@/messagerie/visio/visioSlice';
import { workflowSlice } from '@/messagerie/workflow/workflowSlice';
import { agendaSlice } from '@/nimbra/agenda/agendaSlice';
import { newsFiltersSlice } from '@/nimbra/news/newsFiltersSlice';
import { patientSlice } from '@/nimbra/patient/patientSlice';
import { tasksSlice } from '@/nimbra/tasks/tasksSlice';
import { connectedUserInfosSlice } from '@/nimbra/user/connectedUserInfosSlice';

export const USER_LOGOUT = 'USER_LOGOUT';

const slices = combineReducers({
  conversation: conversationSlice.reducer,
  envoiMessage: envoiMessageReducer,
  formulaireExpert: formulaireExpertSlice.reducer,
  patientMs: fileActiveSlice.reducer,
  globalStatus: globalStatusSlice.reducer,
  messagerie: messagerieSlice.reducer,
  portail: portailSlice.reducer,
  professionnels: professionnelsSlice.reducer,
  rechercheProfessionnel: rechercheProfessionnelSlice.reducer,
  search: searchSlice.reducer,
  userConnectionInfos: userConnectionInfosSlice.reducer,
  visio: visioSlice.reducer,
  notification: notificationSlice.reducer,
  workflow: workflowSlice.reducer,
  connectedUserInfos: connectedUserInfosSlice.reducer,
  event: eventSlice.reducer,
  patient: patientSlice.reducer,
  agenda: agendaSlice.reducer,
  newsFilters: newsFiltersSlice.reducer,
  tasks: tasksSlice.reducer,
});

type State = ReturnType<typeof slices>;

/** A logout and a reset of the pairing empty everything except `globalStatus`, which belongs to the running app. */
export function rootReducer(state: State | undefined, action: UnknownAction): State {
  if (state && (action.type === USER_LOGOUT || reinitAccount.match(action)))
    return slices({ globalStatus: state.globalStatus } as State, action);
  return slices(state, action);
}
