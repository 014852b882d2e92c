import { setConfigurationFrontFromServeur } from '@/core/store/globalStatusSlice';
import type { AppStore } from '@/core/store/storeReference';
import { filePicker, type PickedPhoto } from '@/platform/filePicker';
import { files } from '@/platform/files';
import { imageTools } from '@/platform/imageTools';
import { backEnd, Created, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { closeWorkflow } from '../conversation/conversationActions';
import { sendCourrierPro, sendMessageNewConversation } from '../envoi/sendCreation';
import { convertImageToFile, mimeTypeOf } from '../piecesJointes/piecesJointes.rules';
import { addExistingFichierTravail, createFichierTravail, pickAndSelectPhotos } from './addFichiers';
import { deleteFichier, updateFichierDate, updateFichierType } from './changeFichiers';
import { startWorkflow, updateWorkflowField } from './workflowActions';
import { workflowSelectors } from './workflowSelectors';
import { resetWorkflow } from './workflowSlice';

jest.mock('@/platform/filePicker', () => ({ filePicker: { pickPhotos: jest.fn() } }));
jest.mock('@/platform/files', () => ({ files: { readSize: jest.fn() } }));
jest.mock('@/platform/imageTools', () => ({ imageTools: { toJpeg: jest.fn() } }));

const LIMIT = 2 * 1024 * 1024;
const UPLOAD = 'POST /api/v2/fichiers-travail';
const ORDONNANCE = { id: 5, libelle: 'Ordonnance' };

let store: AppStore;
const read = () => workflowSelectors.current(store.getState());
const first = () => (read().documents ?? [])[0];
const bodiesOf = (end: string) =>
  backEnd.received.filter(({ request }) => request.endsWith(end)).map(({ body }) => body);

const startLetter = () =>
  void store.dispatch(
    startWorkflow({ type: 'create-courrier-ps', patient: { ippr: 1 }, destinataires: [{ idTechPs: 2 }] }),
  );
const startConversation = () =>
  void store.dispatch(
    startWorkflow({ type: 'create-conversation', message: 'Bonjour', destinataires: [{ idTechPs: 2 }] }),
  );

async function add(name: string, size = 10) {
  void store.dispatch(createFichierTravail([{ uri: `file:///${size}`, name }]));
  await settle();
}

async function answer(end: string, value: unknown) {
  backEnd.take(end).answer(value);
  await settle();
}

beforeEach(() => {
  jest.mocked(files.readSize).mockImplementation((uri) => Promise.resolve(Number(uri.split('/').pop())));
  store = startConnected();
  store.dispatch(setConfigurationFrontFromServeur({ documents: { documentTailleMaxEnMo: 2 } }));
  backEnd.answers = { 'document-travail': () => new Created({ id: 40, source: 'K' }), [UPLOAD]: () => HELD };
});

test('files added at once share one working document, and the one over the limit is left out', async () => {
  startConversation();
  backEnd.answers['document-travail'] = () => HELD;
  await add('bilan.v2.pdf', LIMIT);
  await add('lourd.pdf', LIMIT + 1);
  await add('radio.png');
  expect(store.getState().event.toastErrorMessage).toBe('"lourd.pdf" est trop volumineux (2Mo max)');
  await answer('document-travail', new Created({ id: 40, source: 'K' }));
  await answer(UPLOAD, new Created(51));
  expect(read()).toMatchObject({ objet: 'Document en pièce jointe', valide: false });
  await answer(UPLOAD, new Created(52));

  expect(bodiesOf('document-travail')).toHaveLength(1);
  expect(read()).toMatchObject({
    valide: true,
    documents: [
      { libelle: 'bilan.v2', id: '51' },
      { libelle: 'radio', id: '52' },
    ],
  });
});

test('the pages of a letter are uploaded in their order, and a failed one keeps back no other', async () => {
  startConversation();
  const pages = ['1.jpg', '2.jpg', '3.jpg'].map((name) => ({ uri: 'file:///10', name }));
  void store.dispatch(createFichierTravail(pages));
  await settle();
  expect(read().documents?.map(({ libelle }) => libelle)).toEqual(['1', '2', '3']);
  for (const value of [new Created(51), NO_NETWORK, new Created(53)]) {
    expect(backEnd.held.filter(({ request }) => request === UPLOAD)).toHaveLength(1);
    await answer(UPLOAD, value);
  }
  expect(read().documents?.map(({ id }) => id)).toEqual(['51', undefined, '53']);
});

test('an unsent message that is left during an upload leaves with that file once it is taken up again', async () => {
  startConversation();
  store.dispatch(updateWorkflowField.simple('create-conversation', 'objet', 'Talon'));
  backEnd.answers['create/conversation'] = () => NO_NETWORK;
  await store.dispatch(sendMessageNewConversation());
  await add('talon.jpg');
  await store.dispatch(closeWorkflow());
  const [unsent] = store.getState().workflow.nonEnvoyes ?? [];
  void store.dispatch(startWorkflow(unsent));
  expect(read()).toMatchObject({ valide: true, documents: [{ libelle: 'talon' }] });
  await answer(UPLOAD, NO_NETWORK);
  expect(read().valide).toBe(true);

  backEnd.answers['document-travail'] = () => new Created({ id: 50, source: 'K' });
  backEnd.received = [];
  void store.dispatch(sendMessageNewConversation());
  await settle();
  await answer(UPLOAD, new Created(61));
  expect(backEnd.received.find(({ request }) => request === UPLOAD)?.query).toMatchObject({ idDocumentTravail: '50' });
  expect(bodiesOf('create/conversation')).toMatchObject([{ idDocumentTravail: 50 }]);
});

test('a message waits for its photos from the first tap', async () => {
  startConversation();
  store.dispatch(updateWorkflowField.simple('create-conversation', 'objet', 'Talon'));
  expect(read().valide).toBe(true);
  let finish = (_: PickedPhoto[]) => {};
  jest.mocked(filePicker.pickPhotos).mockReturnValue(new Promise((resolve) => (finish = resolve)));
  void store.dispatch(pickAndSelectPhotos('library'));
  expect(read().valide).toBe(false);
  finish([{ uri: 'file:///10', width: 4, height: 3, fileName: 'talon.jpg' }]);
  await settle();
  expect(read()).toMatchObject({ valide: false, documents: [{ libelle: 'talon' }] });
  await answer(UPLOAD, new Created(51));
  expect(read().valide).toBe(true);
});

test('a photo over the limit is reduced, not refused', async () => {
  startConversation();
  const photo = { uri: `file:///${20 * LIMIT}`, width: 8000, height: 6000, fileName: 'talon.png' };
  jest.mocked(filePicker.pickPhotos).mockResolvedValue([photo]);
  jest.mocked(imageTools.toJpeg).mockResolvedValue({ uri: 'file:///10', width: 2000, height: 1500, base64: '' });
  await store.dispatch(pickAndSelectPhotos('library'));
  await settle();
  expect(imageTools.toJpeg).toHaveBeenCalledWith(photo.uri, 2000, 0.8);
  expect(read().documents).toMatchObject([{ origine: { file: { name: 'talon.jpg', type: 'image/jpeg' } } }]);
});

test('a message no longer waits for the working document of a file that was removed', async () => {
  void store.dispatch(startWorkflow({ type: 'create-mss', destinataires: [{ idTechPs: 2 }] }));
  backEnd.answers['document-travail'] = () => HELD;
  await add('bilan.pdf');
  await store.dispatch(deleteFichier(first().idTemp));
  await settle();
  expect(read()).toMatchObject({ valide: true, documents: [] });
});

test.each(['document-travail', UPLOAD])(
  'a file for which %s fails holds the message until it is removed',
  async (end) => {
    void store.dispatch(startWorkflow({ type: 'create-mss', destinataires: [{ idTechPs: 2 }] }));
    backEnd.answers[end] = () => NO_NETWORK;
    await add('bilan.pdf');
    expect(read()).toMatchObject({ valide: false, objet: '', documents: [{ status: 'rejected' }] });
    expect(store.getState().event.toastMessage).toBe("Impossible d'ajouter le fichier bilan");
    await store.dispatch(deleteFichier(first().idTemp));
    // Perhaps only the answer was lost: a document that may hold the file must not be sent.
    expect(read()).toMatchObject({ valide: true, documents: [] });
    expect(read().documentTravail).toBeUndefined();
    expect(bodiesOf('DeleteDocumentTravail')).toHaveLength(end === UPLOAD ? 1 : 0);
  },
);

test('removing a file ends its upload: the message leaves without it, in another document', async () => {
  void store.dispatch(startWorkflow({ type: 'create-mss', destinataires: [{ idTechPs: 2 }] }));
  await add('bilan.pdf');
  expect(read().valide).toBe(false);
  await store.dispatch(deleteFichier(first().idTemp));
  await settle();
  // The server may have received the whole file.
  expect(read()).toMatchObject({ valide: true, objet: '', documents: [] });
  expect(read().documentTravail).toBeUndefined();
  expect(store.getState().event).toMatchObject({ toastMessage: null, toastErrorMessage: null });
});

test('a type and a date chosen during the upload are sent after it; a refused one gives way to the former', async () => {
  startLetter();
  backEnd.answers['/type'] = () => HELD;
  await add('bilan.pdf');
  const { idTemp } = first();
  void store.dispatch(updateFichierDate({ idTemp, date: '2024-03-15' }));
  void store.dispatch(updateFichierType({ idTemp, type: ORDONNANCE }));
  await answer(UPLOAD, new Created(51));
  expect(read().valide).toBe(false);
  await answer('/type', null);
  expect([bodiesOf('/51/date'), bodiesOf('/51/type'), read().valide]).toEqual([['2024-03-15'], [5], true]);

  backEnd.answers['/date'] = () => new Refusal();
  await store.dispatch(updateFichierDate({ idTemp, date: '2024-04-01' }));
  expect(store.getState().event.toastMessage).toBe('Impossible de mettre à jour la date du fichier bilan');
  void store.dispatch(updateFichierType({ idTemp, type: { id: 6, libelle: 'Convocation' } }));
  await settle();
  expect(first().type?.id).toBe(6);
  await answer('/type', new Refusal());
  expect(read()).toMatchObject({ valide: true, documents: [{ date: '2024-03-15', type: ORDONNANCE }] });
});

test('a date and a type without an answer leave with the letter, in another document', async () => {
  startLetter();
  backEnd.answers = { ...backEnd.answers, [UPLOAD]: () => new Created(51), '/date': () => NO_NETWORK };
  await add('bilan.pdf');
  backEnd.answers['/type'] = () => NO_NETWORK;
  await store.dispatch(updateFichierType({ idTemp: first().idTemp, type: ORDONNANCE }));
  const { date, type } = first();
  expect([read().valide, type]).toEqual([true, ORDONNANCE]);

  backEnd.answers = { 'document-travail': () => new Created({ id: 41, source: 'K' }), [UPLOAD]: () => new Created(61) };
  await store.dispatch(sendCourrierPro());
  expect([bodiesOf('/61/date'), bodiesOf('/61/type')]).toEqual([[date], [5]]);
  expect(bodiesOf('create/courrier')).toMatchObject([{ idDocumentTravail: 41 }]);
});

test('the type of a file can be corrected although its letter has perhaps arrived', async () => {
  startLetter();
  backEnd.answers[UPLOAD] = () => new Created(51);
  await add('bilan.pdf');
  const { idTemp } = first();
  await store.dispatch(updateFichierType({ idTemp, type: ORDONNANCE }));
  backEnd.answers['create/courrier'] = () => NO_NETWORK;
  await store.dispatch(sendCourrierPro());
  backEnd.answers['/type'] = () => new Refusal(404);
  await store.dispatch(updateFichierType({ idTemp, type: { id: 6, libelle: 'Convocation' } }));
  expect(first().type?.id).toBe(6);
});

test.each([
  ['document-travail', { id: 40, source: 'K' }],
  [UPLOAD, 51],
])('the late answer of %s never reaches the next message', async (end, value) => {
  startConversation();
  backEnd.answers[end] = () => HELD;
  await add('bilan.pdf');
  store.dispatch(resetWorkflow());
  startConversation();
  await settle();
  const next = read();
  await answer(end, new Created(value));
  expect(read()).toBe(next);
  expect(backEnd.names().at(-1)).toBe(end === UPLOAD ? 'fichiers-travail' : 'DeleteDocumentTravail');
});

test.each([
  [5, ORDONNANCE, [5]],
  [null, { id: -1 }, []],
])('a forwarded document of type %s keeps its date and type', async (idTypePiece, type, sent) => {
  startLetter();
  backEnd.answers.existing = () => new Created(51);
  backEnd.answers['types-pieces'] = () => [{ id: 5, nom: 'Ordonnance', categorie: 'Prescriptions' }];
  const date = '2024-03-15T10:00:00.000Z';
  await store.dispatch(addExistingFichierTravail({ libelle: 'Sortie', idLocalDoc: 9, idTypePiece, date }));
  expect(read()).toMatchObject({ valide: true, documents: [{ id: '51', type, date }] });
  expect([bodiesOf('/date'), bodiesOf('/type')]).toEqual([[date], sent]);
});

test.each([
  [{ name: 'bilan.PDF', uri: 'blob:1', type: 'text/plain' }, 'application/pdf'],
  [{ name: 'plaie', uri: 'file:///1.png' }, 'image/png'],
  [{ name: 'map', uri: 'blob:1', type: 'image/jpeg' }, 'image/jpeg'],
])('%j leaves as %s', (file, type) => expect(mimeTypeOf(file)).toBe(type));

test.each([
  ['bilan.pdf.png', 'blob:1', 'bilan.pdf.png', 'image/png'],
  ['plaie 12.03.heic', 'file:///1.jpeg', 'plaie 12.03.jpeg', 'image/jpeg'],
])('the photo %s at %s leaves as %s', (fileName, uri, name, type) => {
  const file = convertImageToFile({ uri, fileName, width: 4, height: 3 });
  expect([file.name, mimeTypeOf(file)]).toEqual([name, type]);
});
