/*
 * Declares the data that names one document to delete and its kind of messaging.
 */
import type { Id } from '@/core/ids';

export interface DocumentTravailDeletion {
  idDocumentTravail: Id;
  idTechPsIdentifie: Id;
  /** "Tchat" or "Mail". */
  typeMessagerie: string;
}
