import { randomUUID } from 'node:crypto';

import { type Place, recordsOf } from './records';

/** The content of a document. Its description is stored separately, with its key. */
export interface StoredFile {
  typeMime: string;
  read: () => Buffer;
  /** Only the care circle of this patient may read the file; without a patient, everybody who may search patients. */
  patientId?: number;
}

/** The files, by key. */
export const storedFilesOf = recordsOf(() => new Map<string, StoredFile>());

/** Stores a file, and gives the key with which it can be downloaded. */
export function storeFile(place: Place, file: StoredFile): string {
  const key = randomUUID();
  storedFilesOf(place).set(key, file);
  return key;
}
