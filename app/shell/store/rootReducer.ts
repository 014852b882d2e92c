import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';

import { professionnelsSlice } from '@/annuaire/lists/professionnelsSlice';
import { fileActiveSlice } from '@/annuaire/patients/fileActiveSlice';
import { rechercheProfessionnelSlice } from '@/annuaire/search/rechercheProfessionnelSlice';
import { searchSlice } from '@/annuaire/search/searchSlice';
import { notificationSlice } from '@/auth/notifications/notificationSlice';
import { portailSlice } from '@/auth/portail/portailSlice';
import type { Id } from '@/core/ids';
import { eventSlice } from '@/core/store/eventSlice';
import { globalStatusSlice } from '@/core/store/globalStatusSlice';
import { pickProperties } from '@/core/store/selectors';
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

type Fields = { [Name in keyof State]?: (keyof State[Name])[] };

/** The fields that hold somebody's data, with the function that tells whose they are. */
const BELONGINGS: [ownerOf: (state: State) => Id | null | undefined, fields: Fields][] = [
  [
    ({ messagerie }) => messagerie.idTechPsCible,
    { messagerie: ['conversations', 'hasConversationsFailed', 'hasMoreConversations', 'nbConvNonLus'] },
  ],
  [
    ({ userConnectionInfos }) => userConnectionInfos.idTechPsIdentifie,
    {
      connectedUserInfos: ['delegationCount'],
      patientMs: [
        'derniersDossiersConsultes',
        'distancesPatients',
        'patients',
        'patientsAnnuaire',
        'recherche',
        'tooManyResuts',
      ],
      professionnels: ['listeActeurPatient'],
    },
  ],
  [
    // The recipients offered for a new message are those of its author.
    ({ userConnectionInfos, workflow }) => workflow.creating?.auteur ?? userConnectionInfos.idTechPsIdentifie,
    { professionnels: ['hasListesFailed', 'listeFavoris', 'listeRecents'] },
  ],
];

function empty(state: State, fields: Fields): State {
  const first: Record<string, object> = slices(undefined, { type: 'empty' });
  const emptied = Object.entries(fields).map(([name, names]) => [
    name,
    { ...state[name as keyof State], ...pickProperties(first[name], names as never[]) },
  ]);
  return { ...state, ...(Object.fromEntries(emptied) as Partial<State>) };
}

/**
 * When the user or the account changes, empties the fields that belong to the former one: none of his data appear under
 * the new name. The lists are shown as loading, or as failed.
 */
function reduce(before: State | undefined, action: UnknownAction): State {
  const state = slices(before, action);
  if (!before || state === before) return state;
  return BELONGINGS.reduce(
    (left, [ownerOf, fields]) => (String(ownerOf(before)) === String(ownerOf(state)) ? left : empty(left, fields)),
    state,
  );
}

/** A logout and a reset of the pairing empty everything except `globalStatus`, which belongs to the running app. */
export function rootReducer(state: State | undefined, action: UnknownAction): State {
  if (state && (action.type === USER_LOGOUT || reinitAccount.match(action)))
    return slices({ globalStatus: state.globalStatus } as State, action);
  return reduce(state, action);
}
