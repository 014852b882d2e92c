/*
 * Feeds patient records with differently spelled fields to the display helpers and compares the
 * exact texts, then checks the list lookup, the health card date and the capitals of a subject.
 */
import {
  checkPatientInList,
  convertDateNaissanceCVToISO,
  formatPatientNameCase,
  getPatientBirthInfos,
  getPatientDisplayName,
} from './patients';

// An empty `prenom` counts as missing, so `firstName` is read next. A name known only from birth
// fills the gap without a bracket, because both names must be given to differ. With one half
// missing, the blank between the halves stays.
test.each([
  [null, null],
  [{ prenom: 'JEAN', nomUsuel: 'DUPONT', nomNaissance: 'MARTIN' }, 'Jean DUPONT (né(e) Jean MARTIN)'],
  [{ FirstName: 'ANNE', LastName: 'ROY', BirthFirstName: 'MARIE' }, 'Anne ROY (né(e) Marie ROY)'],
  [{ prenom: 'JEAN', nomUsuel: 'DUPONT', nomNaissance: 'DUPONT' }, 'Jean DUPONT'],
  [{ firstName: 'ANNE', birthName: 'ROY' }, 'Anne ROY'],
  [{ prenom: '', firstName: 'ANNE', lastName: 'ROY' }, 'Anne ROY'],
  [{ lastName: 'ROY' }, ' ROY'],
  [{ prenom: 'JEAN' }, 'Jean '],
])('the name of %p is %p', (patient, name) => {
  expect(getPatientDisplayName(patient)).toBe(name);
});

// The first row holds only while neither `isKestral` nor `isMIRVO` is set: those would drop a city
// that has no country.
test.each([
  [{ dateNaissance: '1980-03-07', birthCity: 'VALBRUNE', birthZipCode: '12345' }, '07/03/1980 - VALBRUNE - 12345'],
  [
    { birthDate: '1980-03-07', birthZipCode: '99109', birthCountry: 'ALLEMAGNE', birthCity: 'X' },
    '07/03/1980 - ALLEMAGNE',
  ],
  [{ dateOfBirth: '1980-03-07' }, '07/03/1980'],
  // Without a birth date, today's date must not appear in its place.
  [{ birthCity: 'VALBRUNE' }, 'VALBRUNE'],
  [{ dateNaissance: null }, ''],
])('the birth of %p is "%s"', (patient, text) => {
  expect(getPatientBirthInfos(patient)).toBe(text);
});

test('a patient is in the list by his whole identifier', () => {
  // "91234" contains "123", so a comparison by substring would wrongly succeed here.
  expect(checkPatientInList('123', [{ ippr: '91234' }])).toBe(false);
  expect(checkPatientInList('123', [{ ippr: '91234' }, { ippr: 123 }])).toBe(true);
  expect(checkPatientInList('123', null)).toBe(false);
});

test('the birth date of a health card', () => {
  // Eight digits run day, month, year; six run year, month, day and get "19" in front.
  expect(convertDateNaissanceCVToISO('07031980')).toBe('1980-03-07');
  expect(convertDateNaissanceCVToISO('800307')).toBe('1980-03-07');
  expect(() => convertDateNaissanceCVToISO('8003071')).toThrow('Mauvais format de dateNaissance');
});

test('a label becomes a subject', () => {
  // Each word brings its own blank, hence the one at the end.
  expect(formatPatientNameCase('MARIE DUPONT née MARTIN')).toBe('Marie Dupont née Martin ');
});
