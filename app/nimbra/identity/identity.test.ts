import type { PatientInCreation } from '../services/CreatePatientService.types';
import { handleNamesEditing, type NameKey } from './blocks/identityForm.rules';
import { NIRPrefillHelper } from './blocks/NIRPrefillHelper';
import { getAddressProtection, getAddressTitle } from './contacts/contacts.rules';
import { toNewIdentity } from './creation/newIdentity.rules';
import { getCandidateActions, type Piece, revealBirth, revealingSearchCriteria } from './vigilance/vigilance.rules';

test.each<[PatientInCreation, NameKey, boolean, PatientInCreation]>([
  [
    { BirthFirstName: 'Zoe' },
    'BirthFirstName',
    false,
    { FirstName: 'Zoe', BirthFirstNameList: 'Zoe', BirthFirstName: 'Zoe' },
  ],
  [{ BirthFirstName: 'Zoe', FirstName: 'Lou' }, 'FirstName', false, { BirthFirstName: 'Lou' }],
  [{ BirthFirstName: 'Zoe', FirstName: 'Lou' }, 'FirstName', true, {}],
  [{ BirthFirstName: 'Zoe', BirthFirstNameList: 'Zoe Lou' }, 'BirthFirstNameList', true, { FirstName: 'Zoe Lou' }],
  [{ BirthLastName: 'PLI' }, 'BirthLastName', true, { LastName: 'PLI' }],
  [{ BirthLastName: 'PLI', LastName: 'BUL' }, 'LastName', false, { BirthLastName: 'BUL' }],
])('copying in %j from %s (locked: %s) writes %j', (identity, from, isLocked, written) => {
  expect(handleNamesEditing(identity, from, isLocked)).toEqual(written);
});

describe('a NIR', () => {
  const commune = { Name: 'Valbrume', CP: '00100', CodeInsee: '00110' };
  const country = { Libelle: 'PORTUGAL', CodeInsee: '99139' };

  test.each([
    ['280030011000100', '1980-03-31', 'F', '00110', 'Sexe : F - Commune : Valbrume'],
    ['280030011000100', null, '', '', 'Sexe : F - Commune : Valbrume'],
    ['280030011000100', '1981-03-05', 'M', '00111', "'Date de naissance'"],
    ['280030011000100', '1980-04-05', 'F', '', "'Date de naissance'"],
    ['280030011000100', '1980-03-05', 'M', '00111', "'Sexe'"],
    ['280030011000100', '1980-03-05', 'F', '00111', "'Commune'"],
    ['105079913900100', '2005-07-05', 'M', '00111', 'Sexe : M - Commune : PORTUGAL'],
  ])('%s against %s, %s, %s says %s', (nir, date, sex, code, said) => {
    const helper = new NIRPrefillHelper(nir);
    helper.setPrefillResultMessage(date, sex, code, helper.isBirthCountryFrance ? commune : country);
    expect(helper.resultMsg).toContain(said);
    expect(helper.hasErrorMsg).toBe(said.startsWith("'"));
  });

  test('from abroad empties the commune only when it changes the country', () => {
    const helper = new NIRPrefillHelper('105079913900100');
    const abroad = { Sexe: 'M', BirthCodeInsee: '99139', BirthCountry: 'PORTUGAL' };
    expect(helper.getPrefill(country, 'FRANCE')).toEqual({ ...abroad, BirthCity: '', BirthCP: '' });
    expect(helper.getPrefill(country, 'Portugal')).toEqual(abroad);
  });

  test.each([
    ['', 'FRANCE'],
    ['France', undefined],
  ])('from a French commune, in the country "%s", writes the country %s', (current, written) => {
    expect(new NIRPrefillHelper('280030011000100').getPrefill(commune, current).BirthCountry).toBe(written);
  });
});

test.each<[PatientInCreation | null, PatientInCreation]>([
  [{ Age: '40', YearOfBirth: '1984' }, { BirthDate: null }],
  [{ Sex: 'F' }, { BirthDate: null, Sexe: 'F', IsConsenting: false }],
  [null, { BirthCountry: 'FRANCE', BirthCodeInsee: '99100' }],
  [
    { BirthCity: 'Valbrume', BirthCountry: 'FRANCE' },
    { BirthCity: 'Valbrume', BirthCodeInsee: '' },
  ],
  [{ BirthCity: 'Valbrume' }, { BirthCountry: 'FRANCE', BirthCodeInsee: '' }],
  [{ BirthCountry: 'PORTUGAL' }, { BirthCodeInsee: '' }],
  [{ BirthCity: 'Valbrume', BirthCodeInsee: '00110' }, { BirthCodeInsee: '00110' }],
])('the identity %j opens as %j', (incoming, opened) => {
  expect(toNewIdentity(incoming, false)).toMatchObject(opened);
});

test.each([
  [{ IsFromExternalBase: true }, {}, ['SYNCHRONISATION_ANNUAIRE']],
  [{ IsFromExternalBase: true }, { isExtended: true }, ['CREATION_DOSSIER_ANNUAIRE']],
  [
    { IsFromExternalBase: true, IsFromInternalBase: true, IsUserHabilitedOnPatient: true },
    { isIDCardValidated: true },
    ['CONSULTER_DOSSIER'],
  ],
  [{}, { isIDCardValidated: true, canUseBrisDeGlace: true }, ['AUTO_HABILITATION', 'BRIS_DE_GLACE']],
  [{}, { isIDCardValidated: true }, ['AUTO_HABILITATION']],
  [{}, { canUseBrisDeGlace: true }, ['BRIS_DE_GLACE']],
  [{}, {}, []],
])('a candidate %j with %j offers %j', (candidate, situation, actions) => {
  const usual = { isExtended: false, isIDCardValidated: false, canUseBrisDeGlace: false };
  expect(getCandidateActions({ Id: 1, ...candidate }, { ...usual, ...situation })).toEqual(actions);
});

const write = (pieces: Piece[]) => pieces.map(({ text, isFound }) => (isFound ? `[${text}]` : text)).join('');

test.each([
  ['Barbara', 'ba', '[BA]R[BA]RA'],
  ['Barbara', '(.', 'BARBARA'],
  ['Barbara', '', 'Barbara'],
  [null, 'ba', ''],
])('%s searched by %s reads %s', (text, searched, shown) => {
  expect(write(revealingSearchCriteria(text, searched))).toBe(shown);
});

test('an age is marked in its brackets, not in the date', () => {
  jest.useFakeTimers({ now: new Date(2024, 5, 1) });
  const candidate = { Id: 1, BirthDate: '2004-03-20T00:00:00', BirthCity: 'Valbrume' };
  expect(write(revealBirth(candidate, { Age: '20', BirthCity: 'val' }))).toBe('20/03/2004 ([20] ans) - [VAL]BRUME');
  jest.useRealTimers();
});

test.each([
  [true, true, true, true, 'Adresse administrative et de livraison et de lieu de vie', true],
  [true, true, true, false, 'Adresse administrative', true],
  [false, true, true, true, 'Adresse de lieu de vie', true],
  [false, true, false, true, 'Adresse de livraison', true],
  [false, true, true, false, 'Adresse secondaire', false],
])(
  'administrative %s, delivery %s, home %s, with these roles %s: %s',
  (IsAdministrativeAddress, IsDeliveryAddress, IsHomeAddress, hasRoles, title, isProtected) => {
    const address = { IsAdministrativeAddress, IsDeliveryAddress, IsHomeAddress };
    const roles = { hasDelivery: hasRoles, hasHome: hasRoles };
    expect(getAddressTitle(address, roles)).toBe(title);
    expect(getAddressProtection(address, roles) !== undefined).toBe(isProtected);
  },
);
