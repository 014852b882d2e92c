import type { User } from '../user/user.types';
import type { Patient } from './PatientService.types';
import type { Sparse, Stored } from './sparse.types';

/** A member of a work list; without `Id` until he is saved. */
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
  /** The date on which the patient was added. */
  CreationDate?: string | null;
}
