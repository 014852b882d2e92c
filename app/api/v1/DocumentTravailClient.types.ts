import type { AccountId, Id } from '@/core/ids';

export interface DocumentTravailDeletion {
  idDocumentTravail: Id;
  idTechPsIdentifie: AccountId;
  /** "Tchat" or "Mail". */
  typeMessagerie: string;
}
