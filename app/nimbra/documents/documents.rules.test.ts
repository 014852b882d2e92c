import { canDelete, emissionDateFor, getMailSubject, getShareStatus, isLabelValid } from './document.rules';
import { buildFilters, filterDisplayedDocuments, putNumAtEnd } from './documentFilters.rules';

const labels: Record<number, string> = { 1: 'Biologie (ville)', 2: 'Imagerie', 3: 'Courrier', 9: 'Oubliée' };
const documents = [2, null, 1, 3, 2, 9].map((CategoryId, index) => ({
  Id: index + 1,
  CategoryId,
  CategoryLabel: CategoryId ? labels[CategoryId] : null,
}));
const inClass = (Id: number, ClassCodeId: number, ClassCodeDisplayName: string) => ({
  Id,
  ParentType: { ClassCodeId, ClassCodeDisplayName },
});
const filters = buildFilters(documents, [
  inClass(1, 7, 'Résultats'),
  inClass(2, 7, 'Résultats'),
  inClass(3, 8, 'Lettres'),
]);

test('classes come in the order of their first document, and an unknown category has no entry', () => {
  expect(filters.map(({ Label, subCategs = [] }) => [Label, ...subCategs.map((one) => one.Label)])).toEqual([
    ['Tous les documents (6)'],
    ['Résultats (3)', 'Imagerie (2)', 'Biologie (ville) (1)'],
    ['Lettres (1)', 'Courrier (1)'],
    ['Sans catégorie (1)'],
  ]);
  expect(putNumAtEnd('Bilans (2) (5)')).toBe('Bilans (2) - Toutes les catégories (5)');
  expect(buildFilters([], [])).toEqual([]);
});

test.each([
  ['all', filters[0], [1, 2, 3, 4, 5, 6]],
  ['a class', filters[1], [1, 5, 3]],
  ['a category', filters[1].subCategs?.[1], [3]],
  ['no category', filters[3], [2]],
])('the filter for %s', (_, filter, ids) => {
  expect(filterDisplayedDocuments(documents, filter).map(({ Id }) => Id)).toEqual(ids);
});

test.each([
  ['its author at the end of the delay', '7', 5, '10:05:00', false, true],
  ['its author after it', '7', 5, '10:05:01', false, false],
  ['its author without a delay', '7', 0, '23:00:00', false, true],
  ['somebody else', '8', 0, '10:01:00', false, false],
  ['somebody with the right', '8', 5, '23:00:00', true, true],
])('deletion by %s', (_, account, delay, time, hasRight, isAllowed) => {
  const document = { Id: 1, CreatorId: 7, CreationDate: '2025-04-03T10:00:00' };
  expect(canDelete(document, { account, delay, hasRight }, new Date(`2025-04-03T${time}`))).toBe(isAllowed);
});

test('a subject has the category of a single document, and no birth date that nobody entered', () => {
  const patient = { Id: 1, FullName: 'ORVAL Léa', BirthDate: '1950-04-03' };
  expect(getMailSubject([documents[0]], patient)).toBe('Imagerie ORVAL Léa 03/04/1950');
  expect(getMailSubject(documents, { ...patient, BirthDate: null })).toBe('ORVAL Léa');
});

test('dates, labels and the sharing of an old private document', () => {
  const date = new Date(2025, 3, 3);
  expect([emissionDateFor.adding(date), emissionDateFor.editing(date)]).toEqual(['03/04/2025', '04/03/2025']);
  expect([1, 2, 132, 133].map((length) => isLabelValid('a'.repeat(length)))).toEqual([false, true, true, false]);
  expect(getShareStatus({ Id: 1, IsPrivate: true, ShareStatus: null })).toBe('Privé');
});
