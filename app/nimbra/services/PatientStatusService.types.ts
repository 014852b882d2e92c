import type { User } from '../user/user.types';
import type { Sparse, Stored } from './sparse.types';

export interface PatientStatusType {
  Id: number;
  Code: string;
  Label: string;
}

export interface PatientStatusMotif {
  Id: number;
  /** The type of status to which this belongs. */
  StatusId: number;
  Label: string;
}

export interface PatientExpertiseType {
  Id: number;
  Label: string;
}

export type StatusStructure = Stored<{ DisplayName: string }>;

/** The status that a structure gives to a record. Without `Id`, the structure hasn't given any yet. */
export type PatientStatus = Sparse<{
  Id: number;
  AffectedUserId: number;
  AffectedUser: StatusStructure;
  Type: Pick<PatientStatusType, 'Id'>;
  PatientStatusTypeLabel: string;
  StartDate: string;
  /** Missing while the status applies. */
  EndDate: string;
  ExpertiseTypes: PatientExpertiseType[];
  Motif: Partial<PatientStatusMotif>;
  AutreMotif: string;
  Commentaire: string;
  CreationDate: string;
  CreateUser: User;
  LastUpdateUser: User;
  UpdaterConnectedUser: User;
  LastUpdateDate: string;
}>;
