import { openPatientRecord } from '@/nimbra/patient/patientVisit';
import { files } from '@/platform/files';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { aDetail, aMessage } from '@/testing/records';
import { settle, startConnected } from '@/testing/startStore';
import { getOpening } from '../conversation/opening';
import { goToConversation } from './goToConversation';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const original = [{ format: 'ORIGINAL', libelle: 'Bilan', extension: '.pdf', contenu: 'YWJj' }];

test.each([
  ['is read once the document is shown', original, true],
  ['stays unread when the document can’t be loaded', new Refusal(), false],
])('a result whose notification is tapped %s', async (_, answer, isRead) => {
  const store = startConnected();
  jest.spyOn(files, 'open').mockResolvedValue({ closed: new Promise(() => undefined) });
  jest.spyOn(files, 'writeCopy').mockResolvedValue({ uri: 'Bilan.pdf' });
  backEnd.answers = {
    '/Courrier/1': () => aDetail(1, { type: 'Resultat', source: 'Courrier', estLue: false }),
    documents: () => [{ idLocalDoc: 4, etablissementId: 9, nomDocument: 'Bilan.pdf' }],
    GetMultiDoc: () => answer,
  };
  void store.dispatch(goToConversation(1, 'Resultat', 'Courrier'));
  await settle(1000);
  expect(backEnd.names()).toContain('GetMultiDoc');
  expect(backEnd.received[0].query.marquerCommeLu).toBe('false');
  expect(backEnd.names().includes('status')).toBe(isRead);
});

test.each([
  ['several documents', [4, 5], 1],
  ['an answer', [4], 2],
])('a letter with %s opens as a thread, where all of it is seen', async (_, documents, messages) => {
  const store = startConnected();
  const listeEchanges = Array.from({ length: messages }, (_, index) => aMessage(index + 1));
  backEnd.answers = {
    '/Courrier/1': () => aDetail(1, { type: 'Courrier', source: 'Courrier', listeEchanges }),
    documents: () => documents.map((idLocalDoc) => ({ idLocalDoc, nomDocument: `${idLocalDoc}.pdf` })),
  };
  void store.dispatch(goToConversation(1, 'Courrier', 'Courrier'));
  await settle(1000);
  expect(getOpening()?.idConversation).toBe(1);
  expect(backEnd.names()).not.toContain('GetMultiDoc');
});

test('a document whose notification was tapped doesn’t open over the next patient’s record', async () => {
  const store = startConnected();
  backEnd.answers = {
    '/Courrier/1': () => HELD,
    documents: () => [{ idLocalDoc: 4, nomDocument: 'Bilan.pdf' }],
    GetMultiDoc: () => HELD,
  };
  void store.dispatch(goToConversation(1, 'Resultat', 'Courrier'));
  await settle();
  store.dispatch(openPatientRecord({ Id: 2 }));
  backEnd.take('/Courrier/1').answer(aDetail(1, { type: 'Resultat', source: 'Courrier' }));
  await settle();
  expect(backEnd.isAsked('GetMultiDoc')).toBe(false);
});
