/*
 * Tests the patient search, the building of trees from flat lists, the reading of values from
 * links and a few small text helpers, mostly through awkward input.
 */
import { textMatch } from './textMatch';
import { getTrigram, sortAlphabeticallyLibelle, toLowerCaseButFirst } from './texts';
import { treeify } from './treeify';
import { getParameterFromUrl, getUrlParam, getValueFromUrl } from './urls';

// Each word must be found, but in any of the fields and as a mere part: "orv hel" matches `nom`
// and `prenom`. The hyphen folds to a blank, so "saint-cœur" is searched as two words. "secret"
// fails because `note` isn't among the fields.
test.each([
  ['', true],
  ['helene', true],
  ['HE\u0301LE\u0300NE', true],
  ['orv hel', true],
  ['saint-cœur', true],
  ['saint  coeur ', true],
  ['helene durand', false],
  ['42', true],
  ['secret', false],
])('the search "%s" finds the patient: %p', (search, isFound) => {
  const patient = { prenom: 'HÉLÈNE-Marie', nom: 'Orvault de Saint-Cœur', chambre: 42, note: 'secret', nomUsuel: null };
  expect(textMatch(patient, search, ['prenom', 'nom', 'chambre', 'nomUsuel'])).toBe(isFound);
});

test('a search in one field', () => {
  expect(textMatch({ nom: 'Orvault' }, 'ORV', 'nom')).toBe(true);
  expect(textMatch({ nom: 'Orvault', prenom: 'Anne' }, 'anne', 'nom')).toBe(false);
});

test('items hang below their parents, whatever the type of the identifiers', () => {
  // Item 3 stands before its parent, so all children lists must exist before items are hung. An
  // unknown parent such as 99 makes a root.
  const items = [
    { id: 3, idPere: '1' },
    { id: 1, idPere: null },
    { id: 4, idPere: 3 },
    { id: 5, idPere: 99 },
  ];
  // Only roots lose an empty `children`; item 4 keeps its own.
  expect(treeify(items)).toEqual([
    { id: 1, idPere: null, children: [{ id: 3, idPere: '1', children: [{ id: 4, idPere: 3, children: [] }] }] },
    { id: 5, idPere: 99 },
  ]);
});

const LINK = 'https://lien.example/teleconsultation/a1-b2?idParticipant=p%207&mode=x|room=r 9#fin';

// "Participant" finds nothing, as a name must directly follow "?", "&" or "|". `URLSearchParams`
// keeps the stray "%" of "100%", where `decodeURIComponent` would throw. What follows "#" is no
// query, even if it holds a "?".
test.each([
  [getValueFromUrl, 'teleconsultation', LINK, 'a1-b2'],
  [getValueFromUrl, 'visio', 'kalyra://visio/salle|42', 'salle'],
  [getValueFromUrl, 'visio', LINK, ''],
  [getParameterFromUrl, 'idParticipant', LINK, 'p%207'],
  [getParameterFromUrl, 'room', LINK, 'r'],
  [getParameterFromUrl, 'Participant', LINK, ''],
  [getUrlParam, 'idParticipant', LINK, 'p 7'],
  [getUrlParam, 'code', 'kalyra://retour?code=100%&etat=a+b#code=2', '100%'],
  [getUrlParam, 'code', 'https://lien.example/#/page?code=3', ''],
  [getUrlParam, 'code', 'n’importe quoi', ''],
])('%p of %s in %s is "%s"', (read, name, link, value) => {
  expect(read(name, link)).toBe(value);
});

test('small texts', () => {
  expect(getTrigram('Dupont', 'Jean')).toBe('JDU');
  expect(getTrigram('d', null)).toBe('D');
  expect(toLowerCaseButFirst('éLODIE')).toBe('Élodie');
  const labels = ['b', 'a', 'B'].map((Libelle) => ({ Libelle }));
  // Plain comparison goes by character code, so capitals come before small letters.
  expect(labels.sort(sortAlphabeticallyLibelle).map(({ Libelle }) => Libelle)).toEqual(['B', 'a', 'b']);
});
