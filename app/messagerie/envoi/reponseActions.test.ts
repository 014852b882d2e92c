/** @jest-environment node */
import type { ConversationLight } from '@/api/conversation.types';
import { backEnd, NO_NETWORK } from '@/testing/backEnd';
import { aDetail, aMessage, aRow } from '@/testing/records';
import { startConnected } from '@/testing/startStore';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { repondreACourrierWithMSS } from './reponseActions';

// These tests run on VORNE, where a received document is answered by secure mail.

const own = { idTechPs: 8, libelle: 'Dr Brume', email: 'brume@mail.example', emailMSS: 'brume@mss.example' };
const lea = { idTechPs: 20, libelle: 'Léa Ambre', email: 'lea@mail.example', emailMSS: 'lea@mss.example' };
const sel = { idTechPs: 21, libelle: 'Luc Sel', email: 'luc@mail.example', emailMSS: null };
const doc = { idLocalDoc: 3, nomDocument: 'K<3.pdf', date: '2026-03-02T10:05:00' };

const answerTo = (light: ConversationLight) =>
  repondreACourrierWithMSS({ messageResponse: '{document_libelle}', doc, light });

test.each([
  ['to its sender, also after an own answer', lea, [{ idTechPs: 20, email: 'lea@mss.example' }], null],
  ['to nobody if its sender has no address', sel, [], expect.stringContaining('Luc Sel')],
  ['to the others if it is an own one', own, [{ idTechPs: 20 }], expect.stringContaining('Luc Sel')],
])('a document is answered %s', async (_, auteur, destinataires, notice) => {
  const store = startConnected();
  const light = aRow(5, { idTechPsDelegant: 8, dernierAuteur: own });
  const listeEchanges = [
    aMessage(1, { auteur, listeDocuments: [doc] }),
    aMessage(2, { auteur: own, commentaire: 'Bien reçu, merci.' }),
  ];
  backEnd.answers['/5'] = () => aDetail(5, { listeEchanges, listeDestinataires: [own, lea, sel] });
  await store.dispatch(answerTo(light));
  expect(backEnd.received.find(({ request }) => request.endsWith('/5'))?.query).toMatchObject({
    marquerCommeLu: 'false',
    pageSize: '0',
  });
  const { type, message, destinataires: people } = workflowSelectors.current(store.getState());
  expect({ type, message }).toEqual({ type: 'create-mss', message: 'K&lt;3.pdf' });
  expect(people).toHaveLength(destinataires.length);
  expect(people).toMatchObject(destinataires);
  expect(store.getState().event.toastMessage).toEqual(notice);
});

test('a document that no message holds is answered to the last author of its row', async () => {
  const store = startConnected();
  backEnd.answers['/5'] = () => aDetail(5, { listeEchanges: [aMessage(1, { auteur: own })] });
  await store.dispatch(answerTo(aRow(5, { idTechPsDelegant: 8, dernierAuteur: lea })));
  const { destinataires } = workflowSelectors.current(store.getState());
  expect(destinataires).toMatchObject([{ idTechPs: 20, email: 'lea@mss.example' }]);
});

test('without the conversation, nobody knows whom to answer', async () => {
  const store = startConnected();
  backEnd.answers['/5'] = () => NO_NETWORK;
  await store.dispatch(answerTo(aRow(5)));
  expect(workflowSelectors.current(store.getState()).type).toBeUndefined();
  expect(store.getState().event.toastErrorMessage).toBe('Une erreur est survenue durant le chargement des échanges.');
});
