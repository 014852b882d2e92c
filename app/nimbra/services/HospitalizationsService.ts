/*
 * Lists, loads, creates and changes hospital stays, with one request for each operation. Dates are
 * passed on as given, whether Date or text.
 */
import type { Id } from '@/core/ids';
import { coordinationCall, listCall } from './coordinationClient';
import type { PatientHospitalization } from './HospitalizationsService.types';

/** A patient's stays in hospital. */
export class HospitalizationsService {
  GetHospitalizations = (patientId: Id) =>
    listCall<PatientHospitalization>('GET', 'patient_getHospitalizations', { patientId });

  GetPatientHospitalizationById = (hospitalizationId: Id) =>
    coordinationCall<PatientHospitalization>('GET', 'patient_getHospitalizationById', { hospitalizationId });

  /**
   * Pass null as endDate for a stay that hasn't ended.
   */
  CreateHospitalizations = (
    patientId: Id,
    startDate: Date | string,
    endDate: Date | string | null,
    freeOrgId: Id,
    commentaire: string | null,
  ) =>
    coordinationCall('POST', 'patient_createHospitalization', {
      patientId,
      startDate,
      endDate,
      freeOrgId,
      commentaire,
    });

  /**
   * Takes the full set of values, not only the changed ones, so the caller must supply the
   * unchanged fields too, for example from GetPatientHospitalizationById.
   */
  UpdateHospitalizations = (
    patientId: Id,
    hospitalizationId: Id,
    startDate: Date | string,
    endDate: Date | string | null,
    freeOrgId: Id,
    commentaire: string | null,
  ) =>
    coordinationCall('POST', 'patient_updateHospitalizations', {
      patientId,
      hospitalizationId,
      startDate,
      endDate,
      freeOrgId,
      commentaire,
    });
}
