import { type DateInput, FilterDatePatientSlash, formatDate } from '@/core/dates';
import type { IdentityValidity } from '../../patient/identityValidation.rules';
import type { PatientInCreation } from '../../services/CreatePatientService.types';
import { FRANCE_CODE } from '../fields/places.rules';

/** The properties that every block of the three identity forms gets. */
export interface IdentityForm {
  identity: PatientInCreation;
  validity: IdentityValidity;
  change: (changes: PatientInCreation) => void;
  /** Whether the main traits of a verified identity are locked: they are shown but can't be changed. */
  isLocked?: boolean;
}

export type NameKey = 'BirthLastName' | 'LastName' | 'BirthFirstName' | 'BirthFirstNameList' | 'FirstName';

/** The changes made by the copy button beside a name. A used name that already differs from the birth name stays. */
export function handleNamesEditing(identity: PatientInCreation, from: NameKey, isLocked = false): PatientInCreation {
  const { BirthLastName, LastName, BirthFirstName, FirstName, [from]: name } = identity;
  if (from === 'BirthLastName' || from === 'LastName') {
    const follows = !LastName || LastName === BirthLastName;
    return { ...(follows && { LastName: name }), ...(!isLocked && { BirthLastName: name }) };
  }
  const follows = !FirstName || FirstName === BirthFirstName;
  return {
    ...(follows && { FirstName: name }),
    ...(follows && !isLocked && { BirthFirstNameList: name }),
    ...(!isLocked && { BirthFirstName: name }),
  };
}

/** Writes a birth date such as "07/03/1980 (44 ans)". */
export const describeBirthDate = (date: DateInput): string =>
  date ? `${FilterDatePatientSlash(date)} (${formatDate().diff(formatDate(date), 'year')} ans)` : '';

export const NO_DOCUMENT: PatientInCreation = { IdentityCardFileKey: null, documentFetched: null };

/** The identity with which a search or a creation starts. */
export const BLANK_IDENTITY: PatientInCreation = {
  BirthLastName: '',
  BirthFirstName: '',
  BirthDate: null,
  Sexe: '',
  ResponsiblePersonNIR: null,
  BirthCountry: 'FRANCE',
  BirthCodeInsee: FRANCE_CODE,
  BirthCity: '',
  BirthCP: '',
  IsIDCardValidated: false,
  IDCardType: '',
  ...NO_DOCUMENT,
  IsHomonym: false,
  IsDoubtful: false,
  IsFictive: false,
};
