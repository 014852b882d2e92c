import { type DateInput, FilterDatePatient } from '@/core/dates';
import type { AccountId, Id } from '@/core/ids';
import { coordinationCall } from './coordinationClient';
import type { Patient, PatientPhone } from './PatientService.types';

/** A patient in his form: a chosen birth date isn't a text there, and a typed twin rank is one. */
export type EditedPatient = Omit<Patient, 'BirthDate' | 'TwinRank'> & {
  BirthDate?: DateInput;
  TwinRank?: string | number | null;
};

export interface DeathDeclaration {
  deathCity: string;
  deathCountry: string;
  /** "YYYY-MM-DD". One of the two dates is given. */
  deathDate: string | null;
  deathDeclarationDate: string | null;
  deathPlace: string | null;
}

const toUpdatePatientRequest = (patient: EditedPatient) => ({
  patientId: patient.Id,
  firstName: patient.FirstName,
  lastName: patient.LastName,
  birthLastName: patient.BirthLastName,
  birthFirstName: patient.BirthFirstName,
  birthFirstNameList: patient.BirthFirstNameList,
  sexe: patient.Sex,
  email: patient.Email,
  birthDateStr: patient.BirthDate ? FilterDatePatient(patient.BirthDate) : null,
  birthCity: patient.BirthCity,
  birthCP: patient.BirthCP,
  birthCodeInsee: patient.BirthCodeInsee,
  birthCountry: patient.BirthCountry,
  isArchived: patient.IsArchived,
  archivedCommentaire: patient.ArchivedCommentaire,
  title: patient.Title,
  isConsenting: patient.IsConsenting,
  consentRepresentative: patient.ConsentRepresentative,
  regionalId: patient.RegionalId,
  externalId: patient.ExternalId,
  consentDeletionReason: patient.ConsentDeletionReason,
  isIDCardValidated: patient.IsIDCardValidated,
  isDoubtful: patient.IsDoubtful,
  isHomonym: patient.IsHomonym,
  isFictive: patient.IsFictive,
  IDCardType: patient.IDCardType,
  twinRank: patient.TwinRank,
  responsiblePersonNIR: patient.ResponsiblePersonNIR,
  identityCardFileKey: patient.IdentityCardFileKey,
});

export type UpdatePatientRequest = ReturnType<typeof toUpdatePatientRequest>;
export type ReportPatientDeathRequest = { patientId: Id } & DeathDeclaration;

/** Changes the identity, the death and the phones of an existing patient. */
export class UpdatePatientService {
  updatePatient = (patient: EditedPatient, account?: AccountId | null) =>
    coordinationCall<Patient | null>(
      'POST',
      'patient_updatePatient',
      toUpdatePatientRequest(patient),
      'response',
      account,
    );

  reportPatientDeath = (patientId: Id, declaration: DeathDeclaration) =>
    coordinationCall('POST', 'patient_reportPatientDeath', {
      patientId,
      ...declaration,
    } satisfies ReportPatientDeathRequest);

  cancelPatientDeath = (patientId: Id) => coordinationCall('GET', 'patient_cancelPatientDeath', { patientId });

  createPhone = (patientId: Id, number: string, type: string, indicatif?: string | null) =>
    coordinationCall('POST', 'patient_createPhone', { patientId, number, indicatif: indicatif || null, type });

  deletePhone = (phoneId: Id) => coordinationCall('POST', 'patient_deletePhone', { phoneId });

  changeMainPhone = (phoneId: Id) => coordinationCall<PatientPhone>('POST', 'patient_changeMainPhone', { phoneId });

  changePrivatePhone = (PatientPhoneId: Id, IsPrivate: boolean) =>
    coordinationCall<PatientPhone>('POST', 'patient_changePrivatePhone', { PatientPhoneId, IsPrivate });

  editPhone = (phone: PatientPhone) =>
    coordinationCall('POST', 'patient_editPhone', {
      phoneId: phone.Id,
      number: phone.Number,
      indicatif: phone.Indicatif || null,
      type: phone.Type,
    });
}
