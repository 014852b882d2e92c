/*
 * These tests feed small hand-made records to the mail rules and compare the French text a reader
 * would see. The recipients, dates and possible answers are checked directly. The last tests send
 * a text through the page maker or the quote maker and read the result back, so a word lost while
 * cleaning or escaping shows up as a difference.
 */
import { CLINICAL_TEXTS } from '@/testing/clinicalTexts';
import { toPlainText } from '@/ui/html/toPlainText';
import { quoteMail } from '../envoi/reponse.rules';
import { listRecipients, listReplies, namePerson, writeMailDate } from './mail.rules';
import { toMailPage } from './toMailPage';

const a = { idTechPs: 1, libelle: 'A', email: 'a@x' };
const b = { idTechPs: 2, libelle: 'B', emailMSS: 'b@x' };
const outside = { libelle: 'c@x', email: 'c@x' };

// The second author's id is the string '1' while the member's is the number 1. In the third,
// neither id exists, so the address decides. A patient's address lifts the exception for a lone
// member, so A disappears in the fourth.
test.each([
  [[a], a, null, 'A (a@x)'],
  [[a, b, outside], { idTechPs: '1' }, null, 'B (b@x), c@x'],
  [[a, outside], outside, null, 'A (a@x)'],
  [[a], a, 'patient@x', 'patient@x'],
  [[a, { libelle: 'D' }], null, null, 'A (a@x), D'],
  [null, null, null, ''],
])('the recipients of mail %#', (listeDestinataires, auteur, adresseMSSPatient, expected) => {
  expect(listRecipients({ listeDestinataires, adresseMSSPatient }, auteur).map(namePerson).join(', ')).toBe(expected);
});

test.each([
  ['2026-06-01T09:05:00', 'lundi 1er juin 2026 à 9:05'],
  ['2026-06-21T18:30:00', 'dimanche 21 juin 2026 à 18:30'],
  [null, ''],
])('the date %s', (date, expected) => expect(writeMailDate(date)).toBe(expected));

test.each([
  ['MSS', false, ['Répondre', 'Répondre à tous', 'Transférer']],
  ['MSSPatient', true, ['Répondre']],
  ['MSSPatient', false, []],
  ['DGS', true, []],
])('the answers to a mail of type %s, writing to patients %s', (type, canWriteToPatient, expected) => {
  expect(listReplies(type, canWriteToPatient).map(({ label }) => label)).toEqual(expected);
});

const quote = (commentaire: string) =>
  quoteMail({ idEchange: 1, dateHeure: '2026-06-01', auteur: { libelle: 'A' }, commentaire });

test.each([...CLINICAL_TEXTS, 'Écrire à <labo@mss.example>'])('the plain mail %j keeps its words', (text) => {
  // Only the ends are trimmed: spaces and line breaks inside the text must match exactly.
  expect(toPlainText(toMailPage(text)).trim()).toBe(text);
  expect(toPlainText(quote(text))).toContain(`a écrit :\n${text}`);
});

test('the quote of a plain mail keeps its lines', () => expect(quote('K+\n3,5')).toMatch(/ K\+<br>3,5$/));
