import * as switches from '@/core/config/featureSwitchboard';
import type { PatientInCreation } from '../services/CreatePatientService.types';
import { getIdentityStatusLabel } from './BadgeIdentityStatusPatient';
import { generateNameRNIV, getPatientBirthInfosWithAge, handleBirthDate } from './identity.rules';
import { checkValidPatientName, validateMandatoryFields } from './identityValidation.rules';

jest.mock('@/core/config/featureSwitchboard', () => ({
  ...jest.requireActual('@/core/config/featureSwitchboard'),
  isEditPatientNamesNoDigits: jest.fn(),
}));

const BIRTH_NAMES = { BirthLastName: 'DUPONT', BirthFirstName: 'Marie' };
const COMPLETE: PatientInCreation = {
  ...BIRTH_NAMES,
  BirthDate: '1980-03-05',
  Sexe: 'F',
  BirthCountry: 'France',
  BirthCodeInsee: '00110',
  BirthCity: 'Valbrume',
  IsConsenting: true,
  ConsentRepresentative: 'Patient',
};

const failed = (validity: object) => Object.entries(validity).flatMap(([flag, isValid]) => (isValid ? [] : [flag]));

// The last column tells whether the search form reports the error too.
test.each<[PatientInCreation, string[], boolean]>([
  [{ BirthLastName: "D'ARC-LYS 2", Sexe: undefined }, [], false],
  [{ BirthFirstName: 'Zoé' }, ['birthFirstNameValid'], true],
  [{ BirthLastName: '', BirthDate: null, Sexe: '' }, ['birthLastNameValid', 'birthDateValid', 'sexValid'], true],
  [{ BirthCodeInsee: '' }, ['naissanceValid', 'birthCityValid'], true],
  [{ BirthCity: '' }, ['birthCityValid'], true],
  [{ BirthCity: '', BirthCountry: 'ITALIE', BirthCodeInsee: '99127' }, [], false],
  [{ LastName: 'É', Email: 'x' }, ['lastNameValid', 'emailValid'], false],
  [{ Email: 'ZOE@COURRIEL.EXAMPLE' }, [], false],
  [{ Mobile: '06 39 98 00 00' }, [], false],
  [{ IsConsenting: false, TwinRank: '1er' }, ['consentValid', 'twinRankValid'], false],
  [{ ConsentRepresentative: '' }, ['consentRepresentativeValid'], false],
  [{ ConsentRepresentative: 'Sélectionner' }, ['consentRepresentativeValid'], true],
  [{ ConsentRepresentative: 'Autre' }, ['consentRepresentativeValid'], true],
  [{ ConsentRepresentative: 'Autre', ConsentRepresentativeOther: 'Voisine' }, [], false],
  [{ IsIDCardValidated: true }, ['IDCardValid'], true],
  [{ ResponsiblePersonNIR: '970000000000097' }, [], false],
  [{ ResponsiblePersonNIR: '970000000000196' }, [], false],
  [{ ResponsiblePersonNIR: '970000000000000' }, ['NIRvalid'], true],
  [{ ResponsiblePersonNIR: '180032A00000097' }, ['NIRvalid'], true],
])('an identity with %j fails %j', (changes, flags, isSearchFormToo) => {
  const identity = { ...COMPLETE, ...changes };
  expect(failed(validateMandatoryFields(identity))).toEqual(flags.length > 0 ? [...flags, 'canCreate'] : []);
  expect(validateMandatoryFields(identity, true).canCreate).toBe(!isSearchFormToo);
});

test.each<PatientInCreation>([
  { LastName: 'É' },
  { Email: 'x' },
  { ResponsiblePersonNIR: '1' },
  { BirthCountry: 'ITALIE', BirthCodeInsee: null },
  { ConsentRepresentative: null },
])('an identity that another application has stored with %j can be changed', (fields) => {
  const stored = { ...COMPLETE, ...fields };
  const canSave = (known?: PatientInCreation) =>
    validateMandatoryFields({ ...stored, FirstName: 'LOU' }, false, false, known).canCreate;
  expect([canSave(stored), canSave()]).toEqual([true, false]);
});

test('whoever gave the consent can be replaced, but not erased', () => {
  const stored = { ...COMPLETE, ConsentRepresentative: 'Autre', ConsentRepresentativeOther: 'Voisine' };
  const canSave = (ConsentRepresentativeOther: string) =>
    validateMandatoryFields({ ...stored, ConsentRepresentativeOther }, false, false, stored).canCreate;
  expect([canSave('Voisine'), canSave('Nièce'), canSave('')]).toEqual([true, true, false]);
});

test.each<[PatientInCreation, boolean]>([
  [{}, false],
  [{ BirthFirstName: 'Al', Sexe: '', Age: '119', YearOfBirth: '1900', ResponsiblePersonNIR: '1' }, true],
  [{ BirthLastName: 'A' }, false],
  [{ BirthLastName: 'A', ExactSearch: true }, true],
  [{ ...BIRTH_NAMES, Age: '120' }, false],
  [{ ...BIRTH_NAMES, YearOfBirth: '980' }, false],
])('an extended search for %j may start: %s', (identity, canCreate) => {
  expect(validateMandatoryFields(identity, true, true).canCreate).toBe(canCreate);
});

test('a switch forbids digits in names', () => {
  jest.mocked(switches.isEditPatientNamesNoDigits).mockReturnValueOnce(true);
  expect([checkValidPatientName('LOUIS 2'), checkValidPatientName('LOUIS 2')]).toEqual([false, true]);
});

test.each([
  [{ LastName: 'MARTIN', FirstName: null }, 'MARTIN'],
  [BIRTH_NAMES, 'DUPONT Marie'],
  [{ ...BIRTH_NAMES, LastName: 'Dupont', FirstName: 'MARIE' }, 'DUPONT Marie'],
  [{ ...BIRTH_NAMES, LastName: 'MARTIN' }, 'MARTIN Marie (né(e) DUPONT Marie)'],
])('%j is named %s', (names, name) => expect(generateNameRNIV(names)).toBe(name));

test('births count from today, and a missing one is not today', () => {
  jest.useFakeTimers({ now: new Date(2024, 2, 4) });
  const place = { BirthCity: 'Valbrume', BirthCountry: 'FRANCE' };
  expect(getPatientBirthInfosWithAge({ ...place, DateOfBirth: '1980-03-05T00:00:00' })).toBe(
    '05/03/1980 (43 ans) - Valbrume, FRANCE',
  );
  expect(getPatientBirthInfosWithAge(place)).toBe('Valbrume, FRANCE');
  expect([{ YearOfBirth: '1950', Age: '3' }, { Age: '30' }, {}].map(handleBirthDate)).toEqual([
    new Date(1950, 0, 1),
    new Date(1994, 2, 4),
    null,
  ]);
  jest.useRealTimers();
});

test('a status that the platform lacks is provisional', () => {
  expect(['VALIDE', 'FICTIF', null].map(getIdentityStatusLabel)).toEqual(['Valide', 'Provisoire', 'Provisoire']);
});
