import dayjs from 'dayjs';

import { TreviaTranslator } from '../base/TreviaTranslator';
import { mapMedoc } from '../services/medicaments';
import { mapStructure } from '../services/structures';
import { isValidEmail } from '../services/users';
import { checkBounds, type DateControl, generateDaysForMonthAndYear } from '../base/date.rules';
import { checkNumber, type NumberRules } from './number.rules';

test.each<[string, Partial<NumberRules>, RegExp | null]>([
  ['1 000', {}, null],
  ['12,50', { isDecimal: true }, null],
  ['10.', { isDecimal: true }, null],
  ['007', {}, /un nombre/],
  ['.5', { isDecimal: true }, /un nombre/],
  ['1e3', {}, /un nombre/],
  ['-3', { min: '1', max: '10' }, /négative/],
  ['2.5', {}, /décimale dans/],
  ['11', { min: '1', max: '10' }, /entre 1 et 10$/],
  ['11', { max: '10' }, /inférieure ou égale à 10/],
  ['1.50', { isDecimal: true, decimals: '1' }, /au maximum 1 décimale/],
])('the number %j with %j', (text, rules, error) => {
  expect(checkNumber(text, { isDecimal: false, ...rules })).toEqual(error && expect.stringMatching(error));
});

test.each<[string, DateControl, string | undefined, string | undefined, boolean]>([
  ['2021-03-15T07:59', 'timebox', '08:00', '18:00', false],
  ['2021-03-15T08:00', 'timebox', '08:00', '18:00', true],
  ['2021-03-15T18:00', 'timebox', undefined, '18:00', false],
  ['2000-06-04T23:00', 'datebox', '05/06/2000', undefined, false],
  ['2000-06-05T23:00', 'datebox', '05/06/2000', '05/06/2000', true],
  ['2000-06-06T01:00', 'datebox', 'hier', '05/06/2000', false],
])('%s as %s between %s and %s', (instant, control, min, max, isInside) => {
  expect(checkBounds(dayjs(instant), control, min, max) === null).toBe(isInside);
});

test('February follows the leap years', () => {
  expect(['2024', '2023', '1900', '2000'].map((year) => generateDaysForMonthAndYear('Février', year).length)).toEqual([
    29, 28, 28, 29,
  ]);
});

test.each([
  ['2024-03-05T00:00:00', '05/03/2024'],
  ['05/03/2024', '05/03/2024'],
  ['2024-02-31', '2024-02-31'],
  ['en mars', 'en mars'],
  [null, null],
])('the prescription date %j is %j, however often it is shown', (datePresc, stored) => {
  expect(mapMedoc(mapMedoc({ datePresc })).DatePresc).toBe(stored);
});

test('a structure is the same at its second save', () => {
  const first = JSON.stringify(
    mapStructure({ label: '', Label: 'EHPAD', id: 0, Id: 5, CategorieETBS: 'A', categorieUO: 'B', City: null }),
  );
  expect(first).toBe('{"categorieEtbs":"A","categorieUo":"B","city":null,"label":"EHPAD","id":5}');
  expect(JSON.parse(JSON.stringify(mapStructure(JSON.parse(first))))).toMatchObject({
    categorieEtbs: 'A',
    categorieUo: 'B',
  });
});

test('an address is looked for anywhere, in small letters', () => {
  expect(['Ada@b.fr', 'a@B.fr', 'a@b', '@b.fr'].map(isValidEmail)).toEqual([true, false, false, false]);
});

test('translations fall back on French, write their dots apart and hold own entries only', () => {
  TreviaTranslator.initTranslator({ fr: { 'Fin$^': 'Terminé$^' }, en: { Poids: 'Weight' } }, 'en-GB');
  expect(['Poids', 'Fin.', 'constructor', 'TA < 10.'].map(TreviaTranslator.t)).toEqual([
    'Weight',
    'Terminé.',
    'constructor',
    'TA < 10.',
  ]);
});
