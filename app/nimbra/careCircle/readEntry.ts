import { type Id, isSameId } from '@/core/ids';
import type { Habilitation } from '../services/HabilitationService.types';
import { PatientService } from '../services/PatientService';
import { withoutEntry } from './circle.rules';

/** An entry of a care circle, with the others as they were when it was read. */
export interface CircleEntry {
  entry: Habilitation;
  others: Habilitation[];
}

export const readCircle = async (patientId: Id): Promise<Habilitation[]> =>
  (await new PatientService().GetHabilitationsForPatient(patientId)).data;

/** Reads one entry of a patient's care circle; undefined when it no longer exists. */
export async function readEntry(patientId: Id, entryId: Id): Promise<CircleEntry | undefined> {
  const circle = await readCircle(patientId);
  const entry = circle.find(({ Id }) => isSameId(Id, entryId));
  return entry && { entry, others: withoutEntry(circle, entry) };
}
