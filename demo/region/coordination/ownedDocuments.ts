import { createPagePng } from '../files/png';
import { attachmentsOf } from './attachments';
import { daysFromNow, nextId, type Place } from './records';
import { storeFile } from './storedFiles';
import { knownUser, signedBy } from './users';

/** For seeds: a document that came into a patient's file with a task or an event. */
export function storeOwnedDocument(place: Place, patientId: number, ShareDomain: string, Label: string) {
  const MimeType = 'image/png';
  const FileKey = storeFile(place, { typeMime: MimeType, read: () => createPagePng([Label]), patientId });
  const record = {
    ...{ Id: nextId(place), FileKey, FileName: `${Label.toLowerCase()}.png`, MimeType, Label, ShareDomain },
    ...{ CreationDate: daysFromNow(-3), ...signedBy(knownUser(place, 'medecin')) },
  };
  attachmentsOf(place).set(FileKey, { record, patientId });
  return record;
}
