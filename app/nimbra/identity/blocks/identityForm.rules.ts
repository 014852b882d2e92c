import { type DateInput, FilterDatePatientSlash, formatDate } from '@/core/dates';
import type { IdentityValidity } from '../../patient/identityValidation.rules';
import type { PatientInCreation } from '../../services/CreatePatientService.types';
import { FRANCE_CODE } from '../fields/places.rules';

/** What every block of the three identity forms is given. */
export interface IdentityForm {
  identity: PatientInCreation;
  validity: IdentityValidity;
  change: (changes: PatientInCreation) => void;
  /** The strict traits of a verified identity are shown and nothing writes them. */
  isLocked?: boolean;
}

export type NameKey = 'BirthLastName' | 'LastName' | 'BirthFirstName' | 'BirthFirstNameList' | 'FirstName';

/** What the copy button beside a name writes. A used name that differs from the birth name is left alone. */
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

/** "07/03/1980 (44 ans)" */
export const describeBirthDate = (date: DateInput): string =>
  date ? `${FilterDatePatientSlash(date)} (${formatDate().diff(formatDate(date), 'year')} ans)` : '';

export const NO_DOCUMENT: PatientInCreation = { IdentityCardFileKey: null, documentFetched: null };

/** Where the search and the creation both start. */
export const BLANK_IDENTITY: PatientInCreation = {
  ...{ BirthLastName: '', BirthFirstName: '', BirthDate: null, Sexe: '', ResponsiblePersonNIR: null },
  ...{ BirthCountry: 'FRANCE', BirthCodeInsee: FRANCE_CODE, BirthCity: '', BirthCP: '' },
  ...{ IsIDCardValidated: false, IDCardType: '', ...NO_DOCUMENT },
  ...{ IsHomonym: false, IsDoubtful: false, IsFictive: false },
};
