import { convertWebFilterToMobile, toCriteria } from './filters.rules';
import { getBirthText, getDeathText, splitThemes } from './patientLine.rules';

test.each([
  [6, 6, undefined],
  [7, 5, '+2'],
  [14, 5, '+9'],
  [15, 5, '9+'],
])('%i themes give %i chips and the counter %s', (count, chips, text) => {
  const { shown, counter } = splitThemes(Array.from({ length: count }));
  expect([shown.length, counter]).toEqual([chips, text]);
});

test.each([
  [{ BirthDate: '1980-03-07', BirthCountry: 'Italie' }, '07/03/1980 - Italie'],
  [{ BirthDate: null, BirthCity: 'Valbrune' }, 'Valbrune'],
  [{}, ''],
])('the birth %j reads "%s"', (patient, text) => {
  expect(getBirthText(patient)).toBe(text);
});

test('a death is told also if only its declaration has a date', () => {
  expect(getDeathText({ DeathDeclarationDate: '2024-01-02T00:00:00' })).toBe('Déclaration de décès : 02/01/2024');
});

test('a saved filter gives its criteria, the birth date as a day', () => {
  const saved = {
    Sexe: 'F',
    BirthDate: new Date(1980, 2, 7),
    CenterId: 0,
    StatusTypeId: 4,
    ShowArchivedOnly: true,
    // Some filters hold this key, which only the app knew.
    ShowOnlyDeceased: true,
  };
  expect(toCriteria(convertWebFilterToMobile(JSON.stringify(saved)))).toMatchObject({
    sex: 'F',
    birthDay: '1980-03-07',
    centerId: '',
    statusTypeId: 4,
    showOnlyArchivedPatients: true,
    showOnlyDeceased: false,
  });
});

test.each(['{"LastName":', 'null', '"texte"', '{"LastName":{}}', null])('the content %s filters nothing', (content) => {
  expect(Object.values(toCriteria(convertWebFilterToMobile(content))).filter(Boolean)).toEqual([]);
});
