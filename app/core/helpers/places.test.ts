/*
 * Checks the wording of birth places, which for `getPatientDisplayBirthPlace` depends on the
 * edition; that function is therefore tested on copies of the module loaded per edition, the
 * others on the plain import.
 */
import * as places from './places';

type Places = typeof places;
type Parts = Parameters<Places['getPatientDisplayBirthPlace']>;

const { ConstructBirthPlace, displayBirthPlaceIso, displayCity } = places;

/**
 * Loads a fresh copy of the module as the given edition sees it. `places.ts` imports its switches
 * as ready values, so changing the edition after loading would come too late.
 */
function placesOf(edition: string): Places {
  let loaded: Places | undefined;
  jest.isolateModules(() => {
    // `doMock` isn't hoisted as `jest.mock` is, so the factory can use `edition`; it must run
    // before the module is required.
    jest.doMock('@/platform/build', () => ({ build: { edition, environment: 'PROD', hosts: {} } }));
    loaded = jest.requireActual<Places>('./places');
  });
  if (!loaded) throw new Error('not loaded');
  return loaded;
}

// VORNE ignores the first two parts and takes postcodes in 99 or 00 as abroad, provided a country
// is given. KESTRAL and MIRVO go by the country instead, so without one even a known city yields
// null.
test.each<[string, Parts, string | null]>([
  ['VORNE', ['Maternité', null, '12345', 'France', 'VALBRUNE'], 'VALBRUNE - 12345'],
  ['VORNE', [null, null, '00123', 'Allemagne', 'X'], 'Allemagne'],
  ['VORNE', [null, null, '99123', null, null], '99123'],
  ['VORNE', [null, null, null, 'France', null], null],
  ['KESTRAL', ['Maternité', 'Ailleurs', '12345', 'France', 'VALBRUNE'], 'Maternité'],
  ['KESTRAL', [null, null, '12345', 'FRANCE', 'VALBRUNE'], 'VALBRUNE - 12345, FRANCE'],
  ['MIRVO', [null, null, '12345', 'France', null], 'France'],
  ['MIRVO', [null, null, '12345', 'Allemagne', 'X'], 'Allemagne'],
  ['MIRVO', [null, null, '12345', null, 'VALBRUNE'], null],
])('%s: the birth place %p is %p', (edition, parts, text) => {
  expect(placesOf(edition).getPatientDisplayBirthPlace(...parts)).toBe(text);
});

// These calls run while the table is built, before any test starts. Code 99999 overrides city and
// country; other codes in 99 stand behind the country, the rest behind the city.
test.each([
  [ConstructBirthPlace('VALBRUNE', '12345', 'France'), ' - VALBRUNE - 12345, France'],
  [ConstructBirthPlace('VALBRUNE', null, 'France'), ' - VALBRUNE, France'],
  [ConstructBirthPlace(null, '12345', 'France'), ' - France'],
  [ConstructBirthPlace(null, null, null), ''],
  [displayBirthPlaceIso('VALBRUNE', null, 'France'), 'VALBRUNE, France'],
  [displayBirthPlaceIso('VALBRUNE', '99999', 'France'), 'Inconnu (99999)'],
  [displayBirthPlaceIso('VALBRUNE', '12345', 'France'), 'VALBRUNE (12345), France'],
  [displayBirthPlaceIso('X', '99109', 'Allemagne'), 'X, Allemagne (99109)'],
  [displayBirthPlaceIso(null, '99109', 'Allemagne'), 'Allemagne (99109)'],
  [displayCity('VALBRUNE', '12345', '12346'), 'VALBRUNE - 12345 (12346)'],
  [displayCity('VALBRUNE', '12345', null), 'VALBRUNE'],
])('"%s"', (text, expected) => {
  expect(text).toBe(expected);
});
