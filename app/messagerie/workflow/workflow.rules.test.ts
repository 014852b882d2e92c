import type { Workflow, WorkflowDocument } from './workflow.types';
import { beginWorkflow, FILE_SUBJECT, isBegun, isBegunApartFromChoice, isUnsaved } from './workflow.rules';

const ALGUE = { idTechPS: 20 };
const attached = (origine: WorkflowDocument['origine']): Workflow['documents'] => [
  { libelle: 'Bilan', idTemp: 't', status: 'fulfilled', progress: 100, origine },
];

test.each<[string, Workflow, asksBack: boolean, asksBefore: boolean]>([
  ['nothing', {}, false, false],
  ['a typed subject', { objet: 'Plaie' }, true, true],
  ['a second recipient', { destinataires: [ALGUE, { idTechPS: 21 }] }, true, true],
  ['the same recipient, chosen again', { destinataires: [{ ...ALGUE }] }, false, false],
  ['a file', { documents: attached({ file: { uri: 'u', name: 'n', type: 't' } }) }, true, true],
  ['the subject of a file that was removed again', { objet: FILE_SUBJECT, documents: [] }, false, false],
  ['a document that the app attached', { documents: attached({ piece: { idLocalDoc: 5 } }) }, false, false],
  ['a typed subject that is on its way', { objet: 'Plaie', sendStatus: 'pending' }, false, false],
  ['a message that could not be sent', { sendStatus: 'rejected' }, false, true],
])('whether "Retour" and another message ask before they throw away %s', (_, changes, asksBack, asksBefore) => {
  const start = beginWorkflow({ type: 'create-conversation', destinataires: [ALGUE] }, 7, false);
  const workflow = { ...start, ...changes };
  expect([isUnsaved(workflow), isBegun(workflow)]).toEqual([asksBack, asksBefore]);
});

test('going on in an existing conversation loses what was typed, but not the chosen people and patient', () => {
  const start = beginWorkflow({ type: 'create-conversation' }, 7, false);
  const chosen = { ...start, destinataires: [ALGUE], patient: { ippr: 3, libelle: 'Zoé Ambre' }, objet: 'Zoé Ambre' };
  expect(isBegunApartFromChoice(chosen)).toBe(false);
  expect(isBegunApartFromChoice({ ...chosen, message: 'Bonjour' })).toBe(true);
});
