import type { DonneesSollicitation } from '@/api/conversation.types';
import { aDetail, aMessage } from '@/testing/records';
import { type BasFormulaire, type BasSwitches, canFinalise, findIdFormulaire, getBas } from './chat.rules';

const aRequest = (fields: Partial<DonneesSollicitation>): DonneesSollicitation => ({
  etatSollicitation: 'EnCours',
  idTechPsReceveur: '7',
  ...fields,
});

const VORNE = { isCoordination: false, isTeleExpertise: true, isFormulaireAvailable: true, isStatut: false };
const FORM: BasFormulaire = {
  preferencesExpert: null,
  isSollicitationWithForm: true,
  showFormulaireSollicitation: false,
  idDocumentFomulairePellow: 5,
};
const CHAT = { modeChatActif: true };

test.each<[Partial<DonneesSollicitation> | null, Partial<BasFormulaire & BasSwitches>, Record<string, unknown>]>([
  [{}, { isSollicitationWithForm: false }, { finalisation: 'billing', hasEmbeddedForm: false, hasComposer: true }],
  [CHAT, {}, { finalisation: 'billing', hasComposer: true }],
  [CHAT, { idDocumentFomulairePellow: null }, { finalisation: 'waiting', hasComposer: true }],
  [CHAT, { isStatut: true }, { finalisation: 'waiting', hasComposer: true }],
  [CHAT, { showFormulaireSollicitation: true }, { hasEmbeddedForm: false, hasComposer: true }],
  [{}, {}, { finalisation: 'billing', notice: expect.stringMatching(/désactivée pour cet expert/) }],
  [{ ...CHAT, etatSollicitation: 'Initialisee' }, {}, { notice: expect.stringMatching(/après l'enregistrement/) }],
  [null, {}, { isWaiting: true }],
  [
    { idFormulaire: 3 },
    { isCoordination: true },
    { idFormulaire: 3, finalisation: 'synthese', hasEmbeddedForm: undefined, hasComposer: true },
  ],
])('under the request %j with %j stands %j', (fields, given, expected) => {
  const listeDestinataires = [{ idTechPs: 7 }, { idTechPs: 8 }];
  const donneesSollicitation = fields && aRequest(fields);
  const open = aDetail(1, { type: 'TeleExpertise', donneesSollicitation, listeDestinataires });
  const bas = getBas(open, { ...FORM, ...given }, { ...VORNE, ...given });
  expect(bas).toEqual({ hasBanner: true, hasEmbeddedForm: true, ...expected });
});

test.each([true, false])(
  'who is left alone is told that nobody gets his messages (coordination: %s)',
  (isCoordination) => {
    const bas = getBas(aDetail(1), { ...FORM, isSollicitationWithForm: false }, { ...VORNE, isCoordination });
    expect(bas).toMatchObject({ hasComposer: true, notice: expect.stringMatching(/plus d’autre destinataire/) });
  },
);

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
