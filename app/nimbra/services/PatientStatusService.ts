/*
 * Reads the statuses of a patient's record, loads the choices for a new one, and saves or deletes
 * a status. Types, reasons and kinds of expertise come from separate calls; the expertise call
 * needs the ids of status types, so those must be known first.
 */
import type { Id } from '@/core/ids';
import { coordinationCall, listCall } from './coordinationClient';
import type {
  PatientExpertiseType,
  PatientStatus,
  PatientStatusMotif,
  PatientStatusType,
  StatusStructure,
} from './PatientStatusService.types';

/** The status that each structure gives to a patient's record. */
export class PatientStatusService {
  getPatientStatusesForUser = (patientId: Id) =>
    listCall<PatientStatus>('GET', 'patient_getPatientStatusesForUser', { patientId });

  getStructuresWithoutPatientStatus = (patientId: Id) =>
    listCall<StatusStructure>('GET', 'patient_getStructuresWithoutPatientStatus', { patientId });

  getAllEnabledPatientStatusTypes = () => listCall<PatientStatusType>('GET', 'patient_getAllEnabledPatientStatusTypes');

  /**
   * Goes out as a POST although it only loads a list, with the ids under the capitalised field
   * StatusTypesIds.
   */
  getPatientExpertiseTypesByStatusIds = (StatusTypesIds: readonly Id[]) =>
    listCall<PatientExpertiseType>('POST', 'patient_getAllPatientExpertiseTypesByStatusIds', {
      StatusTypesIds,
    });

  /**
   * Takes no status type. StatusId on a reason tells which type it belongs to, so offering the
   * reasons of one type needs filtering by the caller.
   */
  getActivePatientStatusMotifs = () => listCall<PatientStatusMotif>('GET', 'patient_getActivePatientStatusMotifs');

  getPatientStatusesForHistoric = (patientId: Id) =>
    listCall<PatientStatus>('GET', 'patient_getPatientStatusesForHistoric', { patientId });

  /** Creates or changes a status. Its dates are "YYYY-MM-DD", or empty. */
  createAndUpdatePatientStatus = (
    patientId: Id,
    affectedUserId: Id,
    startDate: string,
    statusCode: string,
    motifId: Id | null,
    autreMotif: string | null,
    commentaire: string | null,
    expertiseTypeIds: readonly Id[],
    isOnlyUpdate: boolean,
    patientStatusId: Id | null | undefined,
    endDate: string,
  ) =>
    coordinationCall('POST', 'patient_createAndUpdatePatientStatus', {
      patientId,
      affectedUserId,
      startDate,
      statusCode,
      motifId,
      autreMotif,
      commentaire,
      expertiseTypeIds,
      isOnlyUpdate,
      patientStatusId,
      endDate,
    });

  /**
   * The status id alone isn't enough: the caller must also know the patient and the affected user.
   */
  deletePatientStatus = (patientId: Id, patientStatusId: Id, affectedUserId: Id) =>
    coordinationCall('POST', 'patient_deletePatientStatus', { patientId, patientStatusId, affectedUserId });
}
