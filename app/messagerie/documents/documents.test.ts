import type { ConversationLight } from '@/api/conversation.types';
import { openPatientRecord } from '@/nimbra/patient/patientVisit';
import { files } from '@/platform/files';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { getListeDocumentsConversations } from '../boites/inboxActions';
import { closeConversation, enterConversation } from '../conversation/enterConversation';
import { getOpening } from '../conversation/opening';
import { listPages } from './document.rules';
import { openDocKestral, openRow } from './documentActions';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const doc = { idLocalDoc: 4, etablissementId: 9, nomDocument: 'Bilan été.pdf' };
const original = [{ format: 'ORIGINAL', libelle: 'Bilan été', extension: '.pdf', contenu: 'YWJj' }];
const result: ConversationLight = {
  idConversation: 1,
  idTechPsDelegant: 7,
  source: 'Courrier',
  type: 'Resultat',
  titre: 'Bilan',
  date: '2026-01-05T08:00:00',
  estLue: false,
};

let store: ReturnType<typeof startConnected>;
beforeEach(() => {
  jest.restoreAllMocks();
  store = startConnected();
  jest.spyOn(files, 'open').mockResolvedValue({ closed: new Promise(() => undefined) });
  jest.spyOn(files, 'writeCopy').mockImplementation(async ({ name }) => ({ uri: name }));
});

test('pages are read in the order of their numbers, and one without a picture keeps its place', () => {
  const pages = ['10', '2', '1'].map((number) => ({ format: 'IMAGES' as const, numeroImage: number, contenu: number }));
  const missing = { format: 'IMAGES' as const, numeroImage: '3', contenu: '' };
  const sorted = listPages([...pages, missing, { format: 'VIGNETTE', contenu: 'v' }]);
  expect(sorted.map((address) => address?.split(',')[1])).toEqual(['1', '2', undefined, '10']);
});

test("a colleague's result whose documents are missing asks for them in his name, and opens the first", async () => {
  backEnd.answers = { documents: () => [doc, { idLocalDoc: 5 }], GetMultiDoc: () => original };
  await store.dispatch(openRow({ ...result, idTechPsDelegant: 8 }));
  await settle();
  expect(backEnd.received[0].query).toMatchObject({
    idTechPsIdentifie: '8',
    emailMssPsIdentifie: 'tisane@mss.example',
  });
  expect(backEnd.received.find(({ name }) => name === 'GetMultiDoc')?.body).toEqual({
    idTechPsIdentifie: 8,
    idLocalDoc: 4,
    idEtablissement: 9,
    format: ['ORIGINAL'],
    typeConversation: 'Resultat',
  });
  expect(files.open).toHaveBeenCalledWith({ uri: 'Bilanete.pdf' });
});

test.each([
  ['read once its document is shown', original, true, true],
  ['unread when its document doesn’t arrive', new Refusal(), true, false],
  ['unread when no viewer opens its document', original, false, false],
])('a result is %s', async (_, answer, hasViewer, isRead) => {
  if (!hasViewer) jest.spyOn(files, 'open').mockRejectedValue(new Error('no viewer'));
  backEnd.answers = { documents: () => [doc], GetMultiDoc: () => HELD };
  void store.dispatch(openRow(result));
  await settle();
  expect(backEnd.names()).not.toContain('status');
  backEnd.take('GetMultiDoc').answer(answer);
  await settle();
  expect(backEnd.names().includes('status')).toBe(isRead);
});

test.each([
  ['its document', result.date, 'GetMultiDoc'],
  // A colleague may have answered with a corrected one.
  ['its thread once the known document is older than its row', '2026-01-06T08:00:00', '1'],
])('a letter opens %s', async (_, date, opened) => {
  const letter = { ...result, type: 'Courrier' };
  backEnd.answers = { conversations: () => ({ 1: [doc] }), GetMultiDoc: () => original };
  await store.dispatch(getListeDocumentsConversations([letter]));
  await store.dispatch(openRow({ ...letter, date }));
  expect(backEnd.names()).toEqual(['conversations', opened]);
});

test('a result without any document says so and stays unread', async () => {
  backEnd.answers = { documents: () => [] };
  await store.dispatch(openRow(result));
  await settle();
  expect(backEnd.names()).toEqual(['documents']);
  expect(JSON.stringify(store.getState().event)).toContain("Erreur lors de l'ouverture du document");
});

test.each([[new Refusal()], [[]], [null]])('the answer %p leaves a message', async (answer) => {
  backEnd.answers = { GetMultiDoc: () => answer };
  await store.dispatch(openDocKestral(doc, result));
  expect(JSON.stringify(store.getState().event)).toContain("Erreur lors de l'ouverture du document");
});

test.each<[string, number, (() => unknown)[]]>([
  ['after a logout', 0, [() => store.dispatch({ type: 'USER_LOGOUT' })]],
  ['over the next patient’s record', 0, [() => store.dispatch(openPatientRecord({ Id: 2 }))]],
  ['over another thread', 0, [() => store.dispatch(enterConversation({ ...result, idConversation: 2 }))]],
  ['over the same record, opened again', 1, [2, 1].map((Id) => () => store.dispatch(openPatientRecord({ Id })))],
])('a letter that arrives %s opens %i times', async (_, times, moves) => {
  backEnd.answers = { GetMultiDoc: () => HELD };
  store.dispatch(openPatientRecord({ Id: 1 }));
  const opening = store.dispatch(openDocKestral(doc, result));
  await settle();
  for (const move of moves) void move();
  backEnd.take('GetMultiDoc').answer(original);
  await opening;
  expect(files.open).toHaveBeenCalledTimes(times);
});

test('a letter that was tapped in a thread opens although the thread was left', async () => {
  backEnd.answers = { GetMultiDoc: () => HELD };
  void store.dispatch(enterConversation(result));
  const opening = store.dispatch(openDocKestral(doc));
  await settle();
  store.dispatch(closeConversation(getOpening()));
  backEnd.take('GetMultiDoc').answer(original);
  await opening;
  expect(files.open).toHaveBeenCalledTimes(1);
});

test('a result whose document is still looked for doesn’t open over the next patient’s record', async () => {
  backEnd.answers = { documents: () => HELD, GetMultiDoc: () => original };
  store.dispatch(openPatientRecord({ Id: 1 }));
  void store.dispatch(openRow(result));
  await settle();
  store.dispatch(openPatientRecord({ Id: 2 }));
  backEnd.take('documents').answer([doc]);
  await settle();
  expect(backEnd.names()).toEqual(['documents']);
});
