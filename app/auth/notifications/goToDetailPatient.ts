import { redirect } from './redirect';
import type { Id } from '@/core/ids';
import { openPatientFile } from '@/messagerie/conversation/patientFileActions';

/** Selects the patients' tab and opens a record there, or the error screen. It never fails. */
export const goToDetailPatient = (patientId: Id) =>
  redirect({ name: 'goToDetailPatient', tab: 'Patients' }, (visit) => openPatientFile(patientId, visit));
