import { isEditPatientNamesNoDigits } from '@/core/config/featureSwitchboard';
import { checkValidEmail } from '@/core/helpers/emails';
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

const isGivenName = (name: Text) => Boolean(name) && checkValidPatientName(name);

function checkFields(identity: PatientInCreation, isSearchForm: boolean) {
  const { BirthCountry, BirthCodeInsee, ConsentRepresentative: representative, ResponsiblePersonNIR: nir } = identity;
  const isAbroad = BirthCountry?.toUpperCase() !== 'FRANCE';
  return {
    birthLastNameValid: isGivenName(identity.BirthLastName),
    lastNameValid: isSearchForm || checkValidPatientName(identity.LastName),
    birthFirstNameValid: isGivenName(identity.BirthFirstName),
    birthFirstNameListValid: isSearchForm || checkValidPatientName(identity.BirthFirstNameList),
    firstNameValid: isSearchForm || checkValidPatientName(identity.FirstName),
    naissanceValid: Boolean(BirthCountry && (isAbroad || BirthCodeInsee)),
    birthCityValid: Boolean(BirthCodeInsee && (isAbroad || identity.BirthCity)),
    birthDateValid: Boolean(identity.BirthDate),
    sexValid: identity.Sexe !== '',
    emailValid: isSearchForm || !identity.Email || checkValidEmail(identity.Email),
    consentValid: isSearchForm || identity.IsConsenting === true,
    consentRepresentativeValid:
      (isSearchForm || Boolean(representative)) &&
      representative !== 'Sélectionner' &&
      (representative !== OTHER_REPRESENTATIVE || Boolean(identity.ConsentRepresentativeOther)),
    IDCardValid: !identity.IsIDCardValidated || Boolean(identity.IDCardType),
    twinRankValid: isSearchForm || !identity.TwinRank || /^\d+$/.test(String(identity.TwinRank)),
    NIRvalid: !nir || isValidNir(nir),
  };
}

/** Checks an extended search, for which one name is enough. */
function checkExtendedSearch({ BirthLastName, BirthFirstName, Age, YearOfBirth, ExactSearch }: PatientInCreation) {
  const isSearchable = (name: Text) => !name || (checkValidPatientName(name) && (ExactSearch || name.length >= 2));
  const flags = {
    birthDateValid: true,
    sexValid: true,
    birthLastNameValid: isSearchable(BirthLastName),
    birthFirstNameValid: isSearchable(BirthFirstName),
    ageValid: !Age || Number(Age) <= OLDEST_AGE,
    yearOfBirthValid: !YearOfBirth || Number(YearOfBirth) >= FIRST_YEAR,
  };
  return { ...flags, canCreate: Boolean(BirthLastName || BirthFirstName) && Object.values(flags).every(Boolean) };
}

/** Checks each field of an identity form. `canCreate` tells whether it may be sent. */
export function validateMandatoryFields(identity: PatientInCreation, isSearchForm = false, isExtendedSearch = false) {
  const flags = { ...checkFields(identity, isSearchForm), yearOfBirthValid: true, ageValid: true };
  const validity = { ...flags, canCreate: Object.values(flags).every(Boolean) };
  return isExtendedSearch ? { ...validity, ...checkExtendedSearch(identity) } : validity;
}

export type IdentityValidity = ReturnType<typeof validateMandatoryFields>;
