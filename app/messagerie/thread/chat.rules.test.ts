import type { DonneesSollicitation } from '@/api/conversation.types';
import { aDetail, aMessage } from '@/testing/records';
import { canFinalise, findIdFormulaire, getClosedNotice } from './chat.rules';

const aRequest = (fields: Partial<DonneesSollicitation>): DonneesSollicitation => ({
  etatSollicitation: 'EnCours',
  idTechPsReceveur: '7',
  ...fields,
});

test.each<[Partial<DonneesSollicitation>, RegExp | null]>([
  [{ modeChatActif: false }, null],
  [{ idFormulaire: 3, modeChatActif: true }, null],
  [{ idFormulaire: 3, modeChatActif: false }, /désactivée pour cet expert/],
  [{ idFormulaire: 3, modeChatActif: true, etatSollicitation: 'Initialisee' }, /après l'enregistrement/],
])('the chat of the request %j is closed by %s', (fields, notice) => {
  expect(getClosedNotice(aRequest(fields))).toEqual(notice && expect.stringMatching(notice));
});

test.each<[string, Partial<DonneesSollicitation>, boolean]>([
  ['TeleExpertise', {}, true],
  ['TeleExpertise', { idTechPsReceveur: 8 }, false],
  ['TeleExpertise', { etatSollicitation: 'Cloturee' }, false],
  ['DemandeAppui', {}, false],
])('a %s with %j can be closed by account 7: %s', (type, fields, expected) => {
  expect(canFinalise(aDetail(1, { type, donneesSollicitation: aRequest(fields) }))).toBe(expected);
});

test('the form that a request names comes before those of its messages', () => {
  const carrying = (id: number | '') => aMessage(1, { formulaires: [{ idInstanceFormulaire: id }] });
  const listeEchanges = [aMessage(1), carrying(''), carrying(5), carrying(6)];
  expect(findIdFormulaire(aDetail(1))).toBeUndefined();
  expect(findIdFormulaire(aDetail(1, { listeEchanges }))).toBe(5);
  expect(findIdFormulaire(aDetail(1, { listeEchanges, donneesSollicitation: aRequest({ idFormulaire: 3 }) }))).toBe(3);
});
