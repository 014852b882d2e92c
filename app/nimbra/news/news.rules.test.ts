/*
 * Checks the words of the news cards and the writing of their day, with plain calls and no screen.
 * The tables pair an item with the exact texts expected, spaces included.
 */
import { CLINICAL_TEXTS } from '@/testing/clinicalTexts';
import { traduceNews, writeDay } from './newsTexts.rules';

// ARCHIVE has no entry among the actions and stands for itself, without an added "e". The
// 'constructor' row proves that a name inherited by each object isn't taken for a known kind.
test.each([
  ['DOCUMENT', 'CREATE', { FileName: 'cr.pdf' }, "Ajout d'un document", 'Document cr.pdf ajouté'],
  ['THEME', 'ARCHIVE', { Label: 'Diabète' }, "ARCHIVE d'un thème", 'Thème Diabète ARCHIVE'],
  ['STEP', 'ARCHIVE', null, "ARCHIVE d'une étape", 'Etape  ARCHIVE'],
  ['IDENTITY', 'UPDATE', null, "Mise à jour de l'identité du patient", 'Identité du patient  mise à jour'],
  ['EVENEMENT', 'CREATE', {}, "Ajout d'un événement", 'Evénement ajouté'],
  [
    'HOSPITALIZATION',
    'CANCEL',
    { Label: 'CHU' },
    "Annulation de l'hospitalisation",
    'Hospitalisation annulée (Etablissement : CHU)',
  ],
  ['CUSTOM_NOTE', 'CREATE', { Text: '<b>a</b>' }, "Ajout d'une note", '"<b>a</b>"\nNote ajoutée'],
  ['CAHIER_LIAISON', 'CREATE', null, "Ajout d'une note au cahier de liaison", '""'],
  ['constructor', 'UPDATE', null, '[Mise à jour]', 'constructor mis à jour'],
])('%s %s', (Domaine, ActionName, Data, header, content) => {
  expect(traduceNews({ Id: 1, Domaine, ActionName, Data })).toMatchObject({ header, content });
});

// Clinical texts must come through unchanged: "<10" isn't a tag, though the real tags around it
// are removed.
test.each([
  ...CLINICAL_TEXTS.map((text) => [text, text]),
  ['<p class="x">Relev&eacute;</p><p><b>TA</b> <10 &amp; R&D<br/>fin</p>', 'Relevé\nTA <10 & R&D\nfin'],
])('the card of the note %j keeps its words', (Text, words) => {
  expect(traduceNews({ Id: 1, Domaine: 'CAHIER_LIAISON', Data: { Text } }).content).toBe(`"${words}"`);
});

test.each([
  ['2026-12-27T09:00:00', '27/12'],
  ['2024-12-27T09:00:00', '27/12/2024'],
])('on 27 December 2026, an item of %s is dated %s', (date, day) => {
  // Months count from 0 in Date, so 11 is December. The fixed day keeps the result independent of
  // the clock.
  expect(writeDay(date, new Date(2026, 11, 27))).toBe(day);
});
