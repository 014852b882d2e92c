import type { User } from '../user/user.types';
import type { FreeOrganization } from './HabilitationService.types';
import type { Stored } from './sparse.types';

export type PatientHospitalization = Stored<{
  StartDate: string;
  /** Missing while the patient is in hospital. */
  EndDate: string;
  Commentaire: string;
  /** The hospital. */
  FreeOrganization: FreeOrganization;
  /** The account and the connected user. They differ when somebody acted for another. */
  CreateUser: User;
  CreatorConnectedUser: User;
  LastUpdateUser: User;
  LastUpdateConnectedUser: User;
}>;
