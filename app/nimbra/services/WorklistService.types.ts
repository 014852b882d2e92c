import type { User } from '../user/user.types';
import type { Patient } from './PatientService.types';
import type { Sparse, Stored } from './sparse.types';

/** A member that is not saved yet has no `Id`. */
export type WorkListProfessional = { ProfessionalId: number } & Sparse<{
  Id: number;
  IsOwner: boolean;
  Professionnel: User;
}>;

export type WorkList = Stored<{
  Title: string;
  Description: string;
  Professionals: WorkListProfessional[];
  Patients: { PatientId: number }[];
}>;

export interface WorkListPatient {
  PatientId: number;
  Patient: Patient;
  /** When the patient was added. */
  CreationDate?: string | null;
}
