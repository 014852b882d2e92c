import { type Id, isSameId } from '@/core/ids';
import type { Attachment } from '../services/AttachmentService.types';
import { PatientService } from '../services/PatientService';

/** Reads one document of a patient; undefined when it no longer exists or the account may no longer see it. */
export async function readDocument(patientId: Id, documentId: Id): Promise<Attachment | undefined> {
  const documents = (await new PatientService().GetPatientDocuments(patientId)).data;
  return documents.find((document) => isSameId(document.Id, documentId));
}
