import type { Id } from '@/core/ids';
import type { User } from '../user/user.types';
import type { Sparse, Stored } from './sparse.types';

export interface HabilitationRole {
  Id: number;
  Libelle: string;
}

/** A person who isn't in the directory. */
export type FreeUser = Sparse<{
  Id: number;
  FirstName: string;
  LastName: string;
  Email: string;
  Phone: string;
  Mobile: string;
  Address: string;
  City: string;
  ZipCode: string;
  LienPatient: string;
  /** Whether the person's phone numbers must not be shown. */
  ListeRouge: boolean;
  IsProfessionnel: boolean;
  ProfessionId: number;
  ProfessionLabel: string;
  SpecialityId: number;
  SpecialityLabel: string;
  IsInformed: boolean;
  CanAccessPatientFile: boolean;
  Registration: string;
  Establishment: string;
  Unit: string;
  RPPS: string;
  IsRORNotified: boolean;
}>;

/** An organisation that isn't in the directory. */
export type FreeOrganization = Sparse<{
  Id: number;
  Address: string;
  Label: string;
  ShortLabel: string;
  Finess: string;
  Siret: string;
  Siren: string;
  City: string;
  ZipCode: string;
  Responsable: string;
  Phone: string;
  Email: string;
  FunctionalId: string;
  ExternalId: string;
  ExternalType: string;
}>;

/** An organisation in its form, where the street is called `Adresse`. */
export type FreeOrganizationForm = Omit<FreeOrganization, 'Address'> & Sparse<{ Adresse: string }>;

/** An establishment or one of its units. */
export type Workplace = Sparse<{ ExternalId: string; Label: string }>;

/** One entry of a patient's care circle. */
export type Habilitation = Stored<{
  /**
   * The kind of member: 0 and 5 organisation, 1 user, 2 person outside the directory, 3 organisation with an
   * account, 4 external organisation.
   */
  Type: number;
  /** 0 for the care circle of the record itself; other values belong to a module of the platform. */
  Domain: number;
  Name: string;
  UserId: number;
  User: User;
  ExternalUserId: string;
  IsPersonneMorale: boolean;
  FreeUser: FreeUser;
  FreeOrganization: FreeOrganization;
  FreeOrganizationZipCode: string;
  Roles: HabilitationRole[];
  /** Shown in place of the roles when the connected user has made the entry. */
  ConnectedUserRole: string;
  Description: string;
  IsHabilite: boolean;
  IsRejected: boolean;
  IsExpired: boolean;
  /** Missing for an entry without an end. */
  ExpirationDateTime: string;
  DeletionDateTime: string;
  /** Whether the entry comes from an emergency access. */
  BrisDeGlace: boolean;
  CreatorId: number;
  Creator: User;
  CreationDate: string;
  Etablissement: Workplace;
  Unite: Workplace;
  Fonction: string;
  UserEmail: string;
  UserPhoneNumber: string;
  Adresse: string;
}>;

/** An entry in its form: the fields of its person or organisation stand beside its own. */
export type FlatHabilitation = { Id: Id } & Omit<FreeUser, 'Id'> &
  Omit<FreeOrganizationForm, 'Id'> &
  Pick<Habilitation, 'Description' | 'IsHabilite' | 'IsRejected' | 'Etablissement' | 'Unite' | 'Fonction'> &
  Sparse<{
    Roles: readonly { Id: Id }[];
    PhoneNumbers: string;
    FreeUser: FreeUser;
    freeUser: FreeUser;
    FreeOrganization: FreeOrganization;
    freeOrganization: FreeOrganization;
  }>;
