import type { Id } from '@/core/ids';
import { currentAccount } from '@/core/store/currentAccount';
import { store } from '@/core/store/storeReference';
import { deleteCopy, isRefused, renewCopies } from '../offline/patientCopies';
import { PatientService } from '../services/PatientService';
import type { Patient } from '../services/PatientService.types';

/**
 * Reads a patient with his phones; undefined if the server has none to show. His copy on the device is renewed, or
 * deleted if the platform refuses him.
 */
export async function readPatient(
  patientId: Id,
  connectedUserId: Id | null = store.getState().userConnectionInfos.idTechPs,
): Promise<Patient | undefined> {
  const account = currentAccount();
  try {
    const { data } = await new PatientService().searchPatientById(patientId, connectedUserId);
    if (!data?.Id) return undefined;
    void store.dispatch(renewCopies([data]));
    return data;
  } catch (error) {
    if (isRefused(error)) void store.dispatch(deleteCopy(patientId, account));
    throw error;
  }
}
