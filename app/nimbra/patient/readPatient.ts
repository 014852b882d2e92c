import type { Id } from '@/core/ids';
import { store } from '@/core/store/storeReference';
import { PatientService } from '../services/PatientService';
import type { Patient } from '../services/PatientService.types';

/** Reads a patient with his phones; undefined if the server has none to show. */
export async function readPatient(patientId: Id): Promise<Patient | undefined> {
  const { idTechPs } = store.getState().userConnectionInfos;
  const { data } = await new PatientService().searchPatientById(patientId, idTechPs);
  return data?.Id ? data : undefined;
}
