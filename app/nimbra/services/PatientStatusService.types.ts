import type { User } from '../user/user.types';
import type { Sparse, Stored } from './sparse.types';

export interface PatientStatusType {
  Id: number;
  Code: string;
  Label: string;
}

export interface PatientStatusMotif {
  Id: number;
  /** The type of status that it belongs to. */
  StatusId: number;
  Label: string;
}

export interface PatientExpertiseType {
  Id: number;
  Label: string;
}

export type StatusStructure = Stored<{ DisplayName: string }>;

/** The status that one structure gives to a file. Without `Id` it stands for a structure that gave none yet. */
export type PatientStatus = Sparse<{
  Id: number;
  AffectedUserId: number;
  AffectedUser: StatusStructure;
  Type: Pick<PatientStatusType, 'Id'>;
  PatientStatusTypeLabel: string;
  StartDate: string;
  /** None while the status holds. */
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
