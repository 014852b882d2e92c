import { setToggleFeatures } from '@/core/store/globalStatusSlice';
import type { AppStore } from '@/core/store/storeReference';
import type { WorkflowType } from '@/core/workflowTypes';
import type { RootState } from '@/shell/store/RootState';
import { startConnected } from '@/testing/startStore';
import type { DestinataireBrouillon } from './brouillon.types';
import { toDocumentTravail } from './documentTravail.rules';
import {
  addDestinatairesToBrouillon,
  initBrouillon,
  initWorkflowByName,
  removeDestinatairesFromBrouillon,
  setDestinataires,
  setPatientEnvoiMessage,
} from './envoiMessageSlice';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const people: DestinataireBrouillon[] = [
  { idTechPs: 1, isMSUser: true, adresseMSS: 'un@mss.example' },
  { idTechPs: 2, isMSUser: false, adresseMSS: 'deux@mss.example' },
  { idTechPs: 3, isMSUser: false, adresseMSS: 'trois@mss.example', email: 'trois@mail.example' },
  { email: 'quatre@mail.example' },
];

let store: AppStore;
beforeEach(() => {
  store = startConnected();
  store.dispatch(setToggleFeatures({ isTeleExpertise: true, isFormulaireAvailable: false }));
});

function write(idConversation: number | null, type?: WorkflowType) {
  store.dispatch(initBrouillon({ idConversation, estPartage: false }));
  store.dispatch(setDestinataires(people));
  const state: RootState = { ...store.getState(), workflow: { creating: { type } } };
  return toDocumentTravail(state);
}

test.each<[string, number | null, WorkflowType | undefined, object]>([
  ['an answer', 5, undefined, { Destinataires: [1, 3], DestinatairesMSS: ['deux@mss.example', 'trois@mss.example'] }],
  ['a new conversation', null, 'create-conversation', { Destinataires: [1, 3], DestinatairesMSS: [] }],
  [
    'a secure mail',
    null,
    'create-mss',
    { DestinatairesMSS: ['un@mss.example', 'deux@mss.example', 'trois@mss.example'], typeConversation: 'MSS' },
  ],
])('%s reaches each person by the way that he has', (_, idConversation, type, expected) => {
  expect(write(idConversation, type)).toMatchObject(expected);
});

test('a request left open does not turn the answer in a conversation into a request', () => {
  expect(write(null, 'create-teleexpertise')).toMatchObject({
    Id: null,
    TypeConversation: 'TeleExpertise',
    CreateurReduit: { IdTechPs: 1 },
  });
  const answer = write(5, 'create-teleexpertise');
  expect(answer).toMatchObject({ Id: 0, Commentaire: '', CreateurReduit: { IdTechPs: '7' } });
  expect(answer.TypeConversation).toBeUndefined();
});

test('a message about a patient without a subject bears his name', () => {
  write(5);
  store.dispatch(setPatientEnvoiMessage({ ippr: 12, prenom: 'LINA', nomUsuel: 'ROSEAU' }));
  expect(toDocumentTravail(store.getState())).toMatchObject({
    IdDossierPatient: 12,
    SujetConversation: 'Lina Roseau ',
  });
});

test.each([
  ['', { idTechPS: '1', adresseMSS: 'autre@mss.example' }, 1, 0],
  ['create-mss', { idTechPs: 1, adresseMSS: 'autre@mss.example' }, 2, 1],
  ['create-courrier-ps', { idTechPs: 1, adresseMSS: 'autre@mss.example', isMSUser: true }, 1, 0],
  ['create-courrier-ps', { idTechPs: 1, adresseMSS: 'autre@mss.example' }, 2, 1],
])('in "%s", %j counts as the person with another address or not', (type, person, added, removed) => {
  store.dispatch(initWorkflowByName({ type }));
  const known = { idTechPs: 1, email: 'un@mss.example', adresseMSS: 'un@mss.example' };
  store.dispatch(setDestinataires([known]));
  store.dispatch(addDestinatairesToBrouillon(person));
  expect(store.getState().envoiMessage.destinataires).toHaveLength(added);
  store.dispatch(setDestinataires([known]));
  store.dispatch(removeDestinatairesFromBrouillon(person));
  expect(store.getState().envoiMessage.destinataires).toHaveLength(removed);
});
