/** @jest-environment node */
import { getAllListChoixDestinataires } from '@/annuaire/lists/listesActions';
import { getActeurPatient } from '@/annuaire/lists/acteurPatientActions';
import { getFileActive, getListePatientsParMotsClefs } from '@/annuaire/patients/fileActiveActions';
import { setConfigurationFrontFromServeur } from '@/core/store/globalStatusSlice';
import { changePsBoite } from '@/messagerie/boites/boitesActions';
import { getCountConversationNonLusByMenu, loadConversations } from '@/messagerie/boites/inboxActions';
import { conversationsStatusSelector } from '@/messagerie/boites/messagerieSelectors';
import { enterConversation } from '@/messagerie/conversation/enterConversation';
import { startWorkflow } from '@/messagerie/workflow/workflowActions';
import { setAuteur } from '@/messagerie/workflow/workflowSlice';
import { setDelegationCount } from '@/nimbra/user/connectedUserInfosSlice';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { aRow } from '@/testing/records';
import { settle, startConnected } from '@/testing/startStore';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

/** Marks everything that the servers give for Dr Brume. */
const HIS = 'pour Dr Brume';
const patients = [{ ippr: '1', nomUsuel: HIS }];
const people = { personnePhysiqueSuggestions: [{ idTechPS: '2', nom: HIS }], serviceSuggestions: [] };

let store: ReturnType<typeof startConnected>;
const getMarked = () =>
  Object.entries(store.getState()).flatMap(([name, slice]) => (JSON.stringify(slice).includes(HIS) ? name : []));
const getState = () => conversationsStatusSelector(store.getState());

beforeEach(async () => {
  store = startConnected();
  store.dispatch(setConfigurationFrontFromServeur({ common: { conversationTypes: ['Conversation'], mailTypes: [] } }));
  backEnd.answers = {
    'POST /api/v2/conversations': () => ({ data: [aRow(1, { titre: HIS }), aRow(2, { idTechPsDelegant: 8 })] }),
    'conversations/non-lues/count': () => ({ Conversation: { tous: 3, estArchive: 0, estFavori: 0, estATraiter: 0 } }),
    '/api/v2/patients': () => ({ suivis: patients, derniersConsultes: patients }),
    GetListePatientsParMotsClefs: () => patients,
    GetPatientsSuivisParProfessionnel: () => [{ ippr: HIS, idActeurPatient: 1 }],
    GetFavorisFromAnnuaire: () => people,
    GetRecentsFromAnnuaire: () => people,
  };
  await store.dispatch(loadConversations());
  await store.dispatch(getCountConversationNonLusByMenu());
  await store.dispatch(getFileActive());
  await store.dispatch(getListePatientsParMotsClefs('a'));
  await store.dispatch(getActeurPatient());
  await store.dispatch(getAllListChoixDestinataires());
  expect(getMarked()).toEqual(['patientMs', 'messagerie', 'professionnels']);
});

test.each([
  ['held back', () => HELD, 'loading'],
  ['refused', () => new Refusal(), 'failed'],
])('nothing of the former account is left while the answers for the next one are %s', async (_, answer, state) => {
  backEnd.answers = { '': answer };
  store.dispatch(setDelegationCount(2));
  store.dispatch(changePsBoite(8));
  expect(store.getState().connectedUserInfos.delegationCount).toBe(0);
  expect([getMarked(), store.getState().messagerie.nbConvNonLus, getState()]).toEqual([[], {}, 'loading']);
  await settle();
  expect([getMarked(), getState()]).toEqual([[], state]);
});

test("a colleague's row opened among all inboxes keeps the rows, and empties what was one's own", async () => {
  backEnd.answers = { '': () => HELD };
  void store.dispatch(enterConversation(aRow(2, { idTechPsDelegant: 8 })));
  expect(getMarked()).toEqual(['messagerie']);
});

test('the recipients offered for a new message change with its author', async () => {
  await store.dispatch(startWorkflow({ type: 'create-conversation' }));
  expect(getMarked()).toContain('professionnels');
  store.dispatch(setAuteur({ auteur: 8 }));
  expect(JSON.stringify(store.getState().professionnels.listeFavoris)).not.toContain(HIS);
});
