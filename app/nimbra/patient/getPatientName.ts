import type { Patient } from '../services/PatientService.types';

type Names = Pick<Patient, 'LastName' | 'BirthLastName' | 'FirstName' | 'BirthFirstName'>;

/** For headers: the used names, or those of the birth. */
export const getPatientName = ({ LastName, BirthLastName, FirstName, BirthFirstName }: Names): string =>
  [LastName || BirthLastName, FirstName || BirthFirstName].filter(Boolean).join(' ');
