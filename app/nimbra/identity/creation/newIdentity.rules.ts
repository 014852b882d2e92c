import { handleBirthDate } from '../../patient/identity.rules';
import type { PatientInCreation } from '../../services/CreatePatientService.types';
import { BLANK_IDENTITY } from '../blocks/identityForm.rules';

/** The first values of the creation form, from the search or from an identity of the regional directory. */
export function toNewIdentity(incoming: PatientInCreation | null, isConsentByDefault: boolean): PatientInCreation {
  return {
    ...BLANK_IDENTITY,
    LastName: '',
    FirstName: '',
    BirthFirstNameList: '',
    Email: '',
    Mobile: '',
    IsConsenting: isConsentByDefault,
    ConsentRepresentative: isConsentByDefault ? 'Patient' : '',
    // The regional directory names the birthplace without its code: the user must choose it again.
    ...(incoming && { BirthCodeInsee: '' }),
    ...incoming,
    Sexe: incoming?.Sexe || incoming?.Sex || '',
    // The day that an age or a year stands for in a search isn't known to be the day of birth.
    BirthDate: handleBirthDate({ BirthDate: incoming?.BirthDate }),
  };
}
