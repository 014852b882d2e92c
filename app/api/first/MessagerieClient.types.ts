/*
 * Declares the data of requests about a conversation: each type holds `idConversation` beside the
 * ids or the text concerned.
 */
import type { Id } from '@/core/ids';

export interface SyntheseConversationRequest {
  echangesIds: Id[];
  idConversation: Id;
  idTechPsIdentifie: Id;
}

export interface ConversationContenuUpdate {
  idTechPsIdentifie: Id;
  idConversation: Id;
  sujet: string;
  /** "Tchat" or "Mail". */
  typeMessagerie: string;
}

export interface EchangeDeletion {
  idConversation: Id;
  idEchange: Id;
  idTechPsIdentifie: Id;
}
