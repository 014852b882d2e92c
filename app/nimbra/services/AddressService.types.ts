import type { Stored } from './sparse.types';

export type PatientAddress = Stored<{
  Address1: string;
  Address2: string;
  Address3: string;
  ZipCode: string;
  CodeInsee: string;
  City: string;
  Country: string;
  Complement: string;
  Comment: string;
  /** The whole address as one text, for display. */
  CompleteAdress: string;
  IsAdministrativeAddress: boolean;
  IsDeliveryAddress: boolean;
  IsHomeAddress: boolean;
}>;
