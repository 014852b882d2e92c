import { FilterDatePatientSlash, type DateInput } from '../dates';
import { isSameId, type Id } from '../ids';
import { getPatientDisplayBirthPlace } from './places';
import { toLowerCaseButFirst } from './texts';

// The names of a patient's fields: each server spells them in its own way.
const FIRST_NAME = ['prenom', 'firstName', 'Prenom', 'FirstName'] as const;
const BIRTH_FIRST_NAME = [
  'prenomNaissance',
  'birthFirstName',
  'prenom',
  'PrenomNaissance',
  'BirthFirstName',
  'Prenom',
] as const;
const LAST_NAME = ['nomUsuel', 'lastName', 'NomUsuel', 'LastName'] as const;
const BIRTH_NAME = [
  'nomNaissance',
  'birthName',
  'birthLastName',
  'NomNaissance',
  'BirthName',
  'BirthLastName',
] as const;

type NameField = (typeof FIRST_NAME | typeof BIRTH_FIRST_NAME | typeof LAST_NAME | typeof BIRTH_NAME)[number];

export type PatientNames = { [Field in NameField]?: string | null };

const firstOf = (patient: PatientNames, fields: readonly NameField[]): string =>
  fields.map((field) => patient[field]).find(Boolean) ?? '';

const differ = (one: string, other: string): boolean => Boolean(one && other && one !== other);

/** "Jean DUPONT", or "Jean DUPONT (né(e) Jean MARTIN)" when a name changed since the birth. */
export function getPatientDisplayName(patient: PatientNames | null | undefined): string | null {
  if (!patient) return null;
  const firstName = firstOf(patient, FIRST_NAME);
  const birthFirstName = firstOf(patient, BIRTH_FIRST_NAME) || firstName;
  const lastName = firstOf(patient, LAST_NAME);
  const birthName = firstOf(patient, BIRTH_NAME) || lastName;

  const shown = `${toLowerCaseButFirst(firstName || birthFirstName)} ${lastName || birthName}`;
  const atBirth = `${toLowerCaseButFirst(birthFirstName)} ${birthName}`;
  return differ(firstName, birthFirstName) || differ(lastName, birthName) ? `${shown} (né(e) ${atBirth})` : shown;
}

export interface PatientBirth {
  dateNaissance?: DateInput;
  dateOfBirth?: DateInput;
  birthDate?: DateInput;
  lieuNaissance?: string | null;
  birthPlace?: string | null;
  birthZipCode?: string | null;
  birthCountry?: string | null;
  birthCity?: string | null;
}

/** "07/03/1980 - VALBRUNE"; what isn't known is left out. */
export function getPatientBirthInfos(patient: PatientBirth): string {
  const date = patient.dateNaissance || patient.dateOfBirth || patient.birthDate;
  const { lieuNaissance, birthPlace, birthZipCode, birthCountry, birthCity } = patient;
  const place = getPatientDisplayBirthPlace(lieuNaissance, birthPlace, birthZipCode, birthCountry, birthCity);
  return [date && FilterDatePatientSlash(date), place].filter(Boolean).join(' - ');
}

/** Turns the birth date of a health card into "1980-03-07". */
export function convertDateNaissanceCVToISO(text: string): string {
  if (text.length === 8) return `${text.slice(4)}-${text.slice(2, 4)}-${text.slice(0, 2)}`;
  if (text.length === 6) return `19${text.slice(0, 2)}-${text.slice(2, 4)}-${text.slice(4)}`;
  throw new Error('Mauvais format de dateNaissance');
}

/**
 * Writes names with capitals, "MARIE DUPONT née MARTIN" as "Marie Dupont née Martin ", for a conversation's subject.
 */
export const formatPatientNameCase = (text: string): string =>
  text
    .split(' ')
    .map((word) => `${word === 'née' ? word : toLowerCaseButFirst(word)} `)
    .join('');

export const checkPatientInList = (ippr: Id, patients: { ippr?: Id | null }[] | null | undefined): boolean =>
  Boolean(patients?.some((patient) => isSameId(patient.ippr, ippr)));

/** The name of the icon that stands for a patient's sex. */
export function getIconForSexe(code: string | null | undefined): 'venus' | 'mars' | 'genderless' {
  if (code === 'F') return 'venus';
  return code === 'M' || code === 'H' ? 'mars' : 'genderless';
}

const SEXES = { venus: 'femme', mars: 'homme', genderless: 'sexe indéterminé' };

/** What that icon says, for screen readers. */
export const nameSexe = (code: string | null | undefined): string => SEXES[getIconForSexe(code)];
