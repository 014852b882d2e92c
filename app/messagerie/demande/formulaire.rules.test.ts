/*
 * Checks the rules of the expert's form as plain functions, without a store or a frame. The tables
 * pair an event or a press of the button, together with the request's state, with the expected
 * command or action. One test hands the returned state from call to call, as a caller of these
 * functions must.
 */
import type { EtatSollicitation } from '@/api/conversation.types';
import { type FormState, type Reaction, reactToEvent, reactToSave, reactToState, readEvent } from './formulaire.rules';

const demandeIn = (etat: EtatSollicitation | null) => etat && { etatSollicitation: etat, idTechPsReceveur: 8 };
const SAVE = { UniqueId: 'u', CommandName: 'Save' } as const;
const INITIALIZE = { UniqueId: 'u', CommandName: 'Initialize', ShowMessage: false } as const;

// Two of the texts can't be parsed, one parses to null and one is an object without an EventName.
// Each must give null instead of an error.
test.each(['word', 'null', '{"UniqueId":"u"}', ''])('"%s" is no event', (text) => {
  expect(readEvent(text)).toBeNull();
});

test.each<[string, EtatSollicitation | null, Reaction]>([
  ['OnFicheLoaded', 'EnCours', { command: INITIALIZE, action: { name: 'nameFiche', idFormulaire: '4' } }],
  ['OnFicheLoaded', null, { command: INITIALIZE }],
  ['OnFicheDisplayed', 'EnCours', {}],
  ['OnFicheDisplayed', null, { command: SAVE }],
  ['OnFicheCreated', 'Initialisee', {}],
  ['OnFicheCreated', null, { action: { name: 'create', idFormulaire: '4' } }],
  ['OnFicheSaved', 'EnCours', { action: { name: 'close' } }],
  // The form has saved itself: the user hasn't asked for it yet.
  ['OnFicheSaved', 'Initialisee', { action: { name: 'close' } }],
  ['OnOther', 'EnCours', {}],
])('%s in the state %s', (EventName, etat, expected) => {
  const { state, ...reaction } = reactToEvent(
    { EventName, UniqueId: 'u', FicheId: 4 },
    { UniqueId: null },
    demandeIn(etat),
  );
  // toEqual ignores properties that are undefined, so the undefined action after OnFicheLoaded
  // without a request matches an expectation that has only a command.
  expect(reaction).toEqual(expected);
  expect(state.UniqueId).toBe('u');
});

test.each<[EtatSollicitation | null, Partial<FormState>, Reaction]>([
  ['Initialisee', {}, { command: SAVE }],
  ['EnCours', {}, { command: SAVE }],
  ['Cloturee', { isReadOnly: true }, { action: { name: 'close' } }],
  ['Cloturee', { isReadOnly: false }, { action: { name: 'sayClosed' } }],
  [null, {}, {}],
  [null, { createdFiche: '4' }, { action: { name: 'create', idFormulaire: '4' } }],
])('the button in the state %s after %j', (etat, state, expected) => {
  const { state: _, ...reaction } = reactToSave({ UniqueId: 'u', ...state }, demandeIn(etat));
  expect(reaction).toEqual(expected);
});

test('the first saving by the button starts the request, once the form has done it', () => {
  const demande = demandeIn('Initialisee');
  const { state } = reactToSave({ UniqueId: 'u' }, demande);
  const saved = reactToEvent({ EventName: 'OnFicheSaved', UniqueId: 'u' }, state, demande);
  expect(saved.action).toEqual({ name: 'start' });
  // The first OnFicheSaved has reset isSaving, so a second one closes the form although the
  // request is still Initialisee.
  expect(reactToEvent({ EventName: 'OnFicheSaved' }, saved.state, demande).action).toEqual({ name: 'close' });
});

test.each<[EtatSollicitation, boolean, string | undefined]>([
  ['Cloturee', true, '{"UniqueId":null,"actions_complementaires":0,"CommandName":"Valider"}'],
  ['Cloturee', false, undefined],
  ['EnCours', true, undefined],
])('the state %s during a synthesis (%s) sends %s', (etat, isEditing, text) => {
  // Compares the text itself, so the order of the keys counts. Without a command, JSON.stringify
  // gives undefined.
  expect(JSON.stringify(reactToState({ UniqueId: null }, demandeIn(etat), isEditing).command)).toBe(text);
});
