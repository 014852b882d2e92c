import type { Patient } from '../services/PatientService.types';

type Names = Pick<Patient, 'LastName' | 'BirthLastName' | 'FirstName' | 'BirthFirstName'>;

/** The patient's name for headers: the used names, or else the birth names. */
export const getPatientName = ({ LastName, BirthLastName, FirstName, BirthFirstName }: Names): string =>
  [LastName || BirthLastName, FirstName || BirthFirstName].filter(Boolean).join(' ');
