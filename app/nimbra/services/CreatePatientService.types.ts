import type { DateInput } from '@/core/dates';
import type { Attachment, AttachmentFile } from './AttachmentService.types';
import type { PatientPhone } from './PatientService.types';
import type { Sparse, Stored } from './sparse.types';

/** An identity document: the platform's record of it, or the file that was just picked. */
export type IdentityDocument = Partial<Attachment & AttachmentFile>;

/** A phone in its form. If `IsMain` was never set, the platform expects an empty text. */
export type DraftPhone = Partial<Omit<PatientPhone, 'IsMain'>> & { IsMain?: boolean | '' | null; deleted?: boolean };

/** The identity that is searched or created, as the forms hold it. */
export type PatientInCreation = Sparse<{
  /** Only for an identity that comes from the regional directory. */
  Id: number;
  BirthFirstName: string;
  BirthLastName: string;
  BirthDate: DateInput;
  /** A typed year of birth, in place of a date. */
  YearOfBirth: string;
  Age: string;
  /** "M", "F", "U", or empty while none is chosen. */
  Sexe: string;
  /** The sex, in an identity of the regional directory. */
  Sex: string;
  BirthCP: string;
  BirthCity: string;
  BirthCodeInsee: string;
  BirthCountry: string;
  IsIDCardValidated: boolean;
  IDCardType: string;
  IdentityCardFileKey: string;
  /** The file that was chosen in this form. */
  documentFetched: AttachmentFile;
  IsDoubtful: boolean;
  IsHomonym: boolean;
  IsFictive: boolean;
  ResponsiblePersonNIR: string;
  CityOfResidence: string;
  ExactSearch: boolean;
  FirstName: string;
  LastName: string;
  BirthFirstNameList: string;
  Email: string;
  Mobile: string;
  TwinRank: string | number;
  IsConsenting: boolean;
  ConsentRepresentative: string;
  ConsentRepresentativeOther: string;
}>;

/** An existing identity that resembles the searched one. */
export type PatientVigilance = Stored<{
  BirthLastName: string;
  BirthFirstName: string;
  LastName: string;
  FirstName: string;
  BirthDate: string;
  DateNaissance: string;
  DateOfBirth: string;
  Sex: string;
  BirthCity: string;
  BirthZipCode: string;
  BirthCountry: string;
  IdentityStatus: string;
  RegionalId: string;
  RegionalCentralId: string;
  /** Whether the person has a record on the platform. */
  IsFromInternalBase: boolean;
  /** Whether the regional identity directory knows the person. */
  IsFromExternalBase: boolean;
  IsUserHabilitedOnPatient: boolean;
  IsConnectedUserFavorite: boolean;
  Mobile: string;
}>;

export type PatientsVigilance = Sparse<{
  PatientsVigilance: PatientVigilance[];
  /** True when the search found more than the platform may return. */
  ListThresholdOverflow: boolean;
  TotalSearchResult: number;
}>;

export interface Country {
  Libelle: string;
  /** The code of a country: "99" and three digits. */
  CodeInsee: string;
}

export type Commune = { Name: string; CodeInsee: string } & Sparse<{
  CP: string;
  StartDate: string;
  EndDate: string;
  IsBirthCity: boolean;
}>;
