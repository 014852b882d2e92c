import type { Id } from '@/core/ids';
import type { PatientAddress } from './AddressService.types';
import type { Evenement } from './EventService.types';
import type { Habilitation } from './HabilitationService.types';
import type { MedicalTheme } from './MedicalThemesService.types';
import type { Sparse, Stored } from './sparse.types';

export type PatientPhone = Stored<{
  Number: string;
  /** The country's calling code. */
  Indicatif: string;
  /** A value of `typesPhone`. */
  Type: string;
  IsMain: boolean;
  /** Whether the number is unlisted. */
  IsPrivate: boolean;
  Commentaire: string;
}>;

export type Patient = Stored<{
  /** The names that the patient uses. */
  LastName: string;
  FirstName: string;
  BirthLastName: string;
  BirthFirstName: string;
  /** All first names given at birth. */
  BirthFirstNameList: string;
  FullName: string;
  Title: string;
  BirthDate: string;
  BirthCity: string;
  BirthCP: string;
  BirthCodeInsee: string;
  BirthCountry: string;
  /** "M", "F" or "U". */
  Sex: string;
  TwinRank: number;
  ResponsiblePersonNIR: string;
  IdentityStatus: string;
  IsIDCardValidated: boolean;
  IDCardType: string;
  IDCardValidationDate: string;
  IdentityCardFileKey: string;
  VerificationDeletionReason: string;
  IsDoubtful: boolean;
  IsHomonym: boolean;
  IsFictive: boolean;
  IsConsenting: boolean;
  ConsentRepresentative: string;
  ConsentRepresentativeOther: string;
  ConsentDeletionReason: string;
  Email: string;
  Mobile: string;
  MainPhone: PatientPhone;
  Phones: PatientPhone[];
  AdministrativeAddress: PatientAddress;
  NextRDV: Evenement;
  DeathDate: string;
  DeathDeclarationDate: string;
  DeathCity: string;
  DeathCountry: string;
  IsConnectedUserFavorite: boolean;
  ActiveMedicalThemes: MedicalTheme[];
  LastUpdateDate: string;
  IsArchived: boolean;
  ArchivedCommentaire: string;
  RegionalId: string;
  ExternalId: string;
  /** Set by the app while a record opens: only a few of the patient's data are loaded yet. */
  isOutline: boolean;
  /** Only in a copy on the device: the account for which he was saved there. His forms are filled in for it. */
  accountId: Id;
  /** Only in the answers about a work list. */
  Habilitations: Habilitation[];
}>;

export interface PatientSearchAnswer {
  /** One page. */
  Patients: Patient[];
}

export type PatientSearchCriteria = Sparse<{
  /** Used as the last name if there is none. */
  name: string;
  firstName: string;
  lastName: string;
  /** "YYYY-MM-DD" */
  birthDay: string;
  sex: string;
  patientId: Id;
  regionalId: string;
  externalId: string;
  centerId: Id;
  centerZipCode: string;
  centreSoinsUserId: Id;
  medicalThemeId: Id;
  statusTypeId: Id;
  identityStatus: string;
  patientHabilitationRoleId: Id;
  professionalName: string;
  parcoursTypeId: Id;
  geographicAreaListId: Id;
  showOnlyAlerts: boolean;
  showOnlyArchivedPatients: boolean;
  showOnlyFavorites: boolean;
  showOnlyDeceased: boolean;
  /** The page, counted from 1. */
  page: number;
  limit: number;
  ascending: number;
  orderBy: string;
}>;

export interface GeographicArea {
  Id: number;
  Libelle: string;
}
