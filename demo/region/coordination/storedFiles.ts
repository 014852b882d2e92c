import { randomUUID } from 'node:crypto';

import { type Place, recordsOf } from './records';

/** The bytes of a document. What describes it is kept apart, with its key. */
export interface StoredFile {
  typeMime: string;
  read: () => Buffer;
  /** Only this patient's care circle may have it; without one, whoever may search patients. */
  patientId?: number;
}

/** By key. */
export const storedFilesOf = recordsOf(() => new Map<string, StoredFile>());

/** Gives the key under which the file can be downloaded. */
export function storeFile(place: Place, file: StoredFile): string {
  const key = randomUUID();
  storedFilesOf(place).set(key, file);
  return key;
}
