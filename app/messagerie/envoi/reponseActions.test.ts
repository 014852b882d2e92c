/** @jest-environment node */
import type { ConversationLight } from '@/api/conversation.types';
import { startConnected } from '@/testing/startStore';
import { workflowSelectors } from '../workflow/workflowSelectors';
import { repondreACourrierWithMSS } from './reponseActions';

// These tests run on VORNE, where a received document is answered by secure mail.

test.each([
  ['has an address', 'lea@mss.example', [{ idTechPs: 20, email: 'lea@mss.example' }], null],
  ['has no address', null, [], expect.stringContaining('Léa Ambre')],
])('a document is answered to a sender who %s', async (_, emailMSS, destinataires, notice) => {
  const store = startConnected();
  const light = { idTechPsDelegant: 8, dernierAuteur: { idTechPs: 20, libelle: 'Léa Ambre', emailMSS } };
  const doc = { idLocalDoc: 3, nomDocument: 'K<3.pdf', date: '2026-03-02T10:05:00' };
  const answer = { messageResponse: '{document_libelle}', doc, light: light as ConversationLight };
  await store.dispatch(repondreACourrierWithMSS(answer));
  expect(workflowSelectors.current(store.getState())).toMatchObject({
    type: 'create-mss',
    message: 'K&lt;3.pdf',
    destinataires,
  });
  expect(store.getState().event.toastMessage).toEqual(notice);
});
