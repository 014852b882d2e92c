import type { Id } from '@/core/ids';
import type { Sparse, Stored } from './sparse.types';

export type UserSearchFilter = Stored<{
  Name: string;
  IsDefault: boolean;
  /** The filter, as JSON text of a `WebFilter`. */
  Content: string;
}>;

/** The criteria of a saved filter. */
export type FilterCriteria = Sparse<{
  lastName: string;
  firstName: string;
  birthdate: Date | string;
  sex: string;
  medicalThemeId: Id;
  centerId: Id;
  centreSoinsUserId: Id;
  statusTypeId: Id;
  identityStatus: string;
  patientHabilitationRoleId: Id;
  professionalName: string;
  showOnlyAlerts: boolean;
  showOnlyFavorites: boolean;
  showOnlyArchivedPatients: boolean;
}>;

/** The same criteria as the platform's web application writes them. */
export type WebFilter = Sparse<{
  LastName: string;
  FirstName: string;
  BirthDate: Date | string;
  Sexe: string;
  PatientThemeSelected: Id;
  CenterId: Id;
  CentreSoinsPersMoraleId: Id;
  StatusTypeId: Id;
  IdentityStatus: string;
  PatientHabilitationRoleId: Id;
  ProfessionalName: string;
  ShowOnlyAlerts: boolean;
  ShowOnlyFavorites: boolean;
  ShowArchivedOnly: boolean;
  RegionalId: string;
  ExternalId: string;
}>;

export type UserInformations = Sparse<{ UserOrganizations: { Id: number; Label: string }[] }>;

/** An organisation for which the user works. Its name is in one field or the other. */
export type StructureDelegante = Stored<{ DisplayName: string; Libelle: string }>;
