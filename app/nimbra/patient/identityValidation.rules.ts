import { isEditPatientNamesNoDigits } from '@/core/config/featureSwitchboard';
import { checkValidEmail } from '@/core/helpers/emails';
import { readName, readNames } from '@/core/helpers/typed';
import { checkValidName } from '@/core/helpers/validation';
import type { PatientInCreation } from '../services/CreatePatientService.types';
import { consentRepresententPicker } from './constants';

type Text = string | null | undefined;

const OLDEST_AGE = 119;
const FIRST_YEAR = 1900;
const OTHER_REPRESENTATIVE = consentRepresententPicker[consentRepresententPicker.length - 1].Label;

/**
 * Whether a name has only allowed signs, which include no accents. An empty text passes: another rule says
 * whether a name is needed.
 */
export const checkValidPatientName = (name: Text): boolean =>
  checkValidName(name) && !(isEditPatientNamesNoDigits() && /\d/.test(name ?? ''));

const isValidNir = (nir: string) =>
  /^\d{15}$/.test(nir) && Number(nir.slice(13)) === 97 - (Number(nir.slice(0, 13)) % 97);

const NAMES = ['BirthLastName', 'LastName', 'BirthFirstName', 'BirthFirstNameList', 'FirstName'] as const;
const isBornAbroad = ({ BirthCountry }: PatientInCreation) => BirthCountry?.toUpperCase() !== 'FRANCE';

/** The identity as it is sent: with the names that were typed as they were meant, and the stored ones as they are. */
export const readIdentity = <Identity extends PatientInCreation>(identity: Identity, stored?: PatientInCreation) =>
  // A French commune was chosen in a list, not typed.
  readNames(identity, [...NAMES, 'Email', ...(isBornAbroad(identity) ? (['BirthCity'] as const) : [])], stored);

function checkFields(identity: PatientInCreation, isSearchForm: boolean, stored?: PatientInCreation) {
  // Other applications store values that this form refuses: they must not block the other changes.
  const isStored = (...names: (keyof PatientInCreation)[]) =>
    stored !== undefined && names.every((name) => (identity[name] || null) === (stored[name] || null));
  const hasGoodSigns = (name: (typeof NAMES)[number]) => isStored(name) || checkValidPatientName(identity[name]);
  const isGivenName = (name: (typeof NAMES)[number]) => readName(identity[name]) !== '' && hasGoodSigns(name);
  const { BirthCountry, BirthCodeInsee, ConsentRepresentative: representative, ResponsiblePersonNIR: nir } = identity;
  const isAbroad = isBornAbroad(identity);
  return {
    birthLastNameValid: isGivenName('BirthLastName'),
    lastNameValid: isSearchForm || hasGoodSigns('LastName'),
    birthFirstNameValid: isGivenName('BirthFirstName'),
    birthFirstNameListValid: isSearchForm || hasGoodSigns('BirthFirstNameList'),
    firstNameValid: isSearchForm || hasGoodSigns('FirstName'),
    naissanceValid: Boolean(BirthCountry && (isAbroad || BirthCodeInsee)),
    birthCityValid: isAbroad
      ? Boolean(BirthCodeInsee) || isStored('BirthCountry', 'BirthCodeInsee')
      : Boolean(BirthCodeInsee && identity.BirthCity),
    birthDateValid: Boolean(identity.BirthDate),
    sexValid: identity.Sexe !== '',
    emailValid: isSearchForm || !identity.Email || isStored('Email') || checkValidEmail(identity.Email.toLowerCase()),
    consentValid: isSearchForm || identity.IsConsenting === true,
    consentRepresentativeValid:
      (stored?.IsConsenting === true && isStored('ConsentRepresentative', 'ConsentRepresentativeOther')) ||
      ((isSearchForm || Boolean(representative)) &&
        representative !== 'Sélectionner' &&
        (representative !== OTHER_REPRESENTATIVE || Boolean(identity.ConsentRepresentativeOther))),
    IDCardValid: !identity.IsIDCardValidated || Boolean(identity.IDCardType),
    twinRankValid: isSearchForm || !identity.TwinRank || /^\d+$/.test(String(identity.TwinRank)),
    NIRvalid: !nir || isStored('ResponsiblePersonNIR') || isValidNir(nir),
  };
}

/** Checks an extended search, for which one name is enough. */
function checkExtendedSearch({ BirthLastName, BirthFirstName, Age, YearOfBirth, ExactSearch }: PatientInCreation) {
  const isSearchable = (name: Text) =>
    !name || (checkValidPatientName(name) && (ExactSearch || readName(name).length >= 2));
  const flags = {
    birthDateValid: true,
    sexValid: true,
    birthLastNameValid: isSearchable(BirthLastName),
    birthFirstNameValid: isSearchable(BirthFirstName),
    ageValid: !Age || Number(Age) <= OLDEST_AGE,
    yearOfBirthValid: !YearOfBirth || Number(YearOfBirth) >= FIRST_YEAR,
  };
  return {
    ...flags,
    canCreate: Boolean(readName(BirthLastName) || readName(BirthFirstName)) && Object.values(flags).every(Boolean),
  };
}

/**
 * Checks each field of an identity form. `canCreate` tells whether it may be sent. A wrong value that is still as in
 * `stored` doesn't count.
 */
export function validateMandatoryFields(
  identity: PatientInCreation,
  isSearchForm = false,
  isExtendedSearch = false,
  stored?: PatientInCreation,
) {
  const flags = { ...checkFields(identity, isSearchForm, stored), yearOfBirthValid: true, ageValid: true };
  const validity = { ...flags, canCreate: Object.values(flags).every(Boolean) };
  return isExtendedSearch ? { ...validity, ...checkExtendedSearch(identity) } : validity;
}

export type IdentityValidity = ReturnType<typeof validateMandatoryFields>;
