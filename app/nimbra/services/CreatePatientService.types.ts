import type { DateInput } from '@/core/dates';
import type { Attachment, AttachmentFile } from './AttachmentService.types';
import type { PatientPhone } from './PatientService.types';
import type { Sparse, Stored } from './sparse.types';

/** An identity document: the platform's record of it, or the file that was just picked. */
export type IdentityDocument = Partial<Attachment & AttachmentFile>;

/** A phone as its form holds it. The platform takes the empty text for an `IsMain` that was never set. */
export type DraftPhone = Partial<Omit<PatientPhone, 'IsMain'>> & { IsMain?: boolean | '' | null; deleted?: boolean };

/** The identity that is being searched or created, as its forms hold it. */
export type PatientInCreation = Sparse<{
  /** Only when it was made from a candidate of the regional directory. */
  Id: number;
  BirthFirstName: string;
  BirthLastName: string;
  BirthDate: DateInput;
  /** Digits, typed in place of a date. */
  YearOfBirth: string;
  Age: string;
  /** "M", "F", "U", or empty while none is chosen. */
  Sexe: string;
  /** As an identity of the regional directory names it. */
  Sex: string;
  BirthCP: string;
  BirthCity: string;
  BirthCodeInsee: string;
  BirthCountry: string;
  IsIDCardValidated: boolean;
  IDCardType: string;
  IdentityCardFileKey: string;
  /** The file that was picked in this form. */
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

/** An identity close to the one that was searched. */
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
  /** It has a file on the platform. */
  IsFromInternalBase: boolean;
  /** The regional identity directory knows it. */
  IsFromExternalBase: boolean;
  IsUserHabilitedOnPatient: boolean;
  IsConnectedUserFavorite: boolean;
  Mobile: string;
}>;

export type PatientsVigilance = Sparse<{
  PatientsVigilance: PatientVigilance[];
  /** More were found than the platform may return. */
  ListThresholdOverflow: boolean;
  TotalSearchResult: number;
}>;

export interface Country {
  Libelle: string;
  /** "99" and three digits. */
  CodeInsee: string;
}

export type Commune = { Name: string; CodeInsee: string } & Sparse<{
  CP: string;
  StartDate: string;
  EndDate: string;
  IsBirthCity: boolean;
}>;
