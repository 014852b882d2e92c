import type { User } from '../user/user.types';
import type { FreeOrganization } from './HabilitationService.types';
import type { Stored } from './sparse.types';

export type PatientHospitalization = Stored<{
  StartDate: string;
  /** None while the stay goes on. */
  EndDate: string;
  Commentaire: string;
  /** The hospital. */
  FreeOrganization: FreeOrganization;
  /** The two of a pair differ when a delegate acted for somebody. */
  CreateUser: User;
  CreatorConnectedUser: User;
  LastUpdateUser: User;
  LastUpdateConnectedUser: User;
}>;
