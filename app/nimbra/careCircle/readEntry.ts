import { type Id, isSameId } from '@/core/ids';
import { PatientService } from '../services/PatientService';
import type { Habilitation } from '../services/HabilitationService.types';

/** Reads one entry of a patient's care circle; undefined when it no longer exists. */
export async function readEntry(patientId: Id, entryId: Id): Promise<Habilitation | undefined> {
  const circle = (await new PatientService().GetHabilitationsForPatient(patientId)).data ?? [];
  return circle.find((entry) => isSameId(entry.Id, entryId));
}
