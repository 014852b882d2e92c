import type { AccountId, Id } from '@/core/ids';

export interface SyntheseConversationRequest {
  echangesIds: Id[];
  idConversation: Id;
  idTechPsIdentifie: AccountId;
}

export interface ConversationContenuUpdate {
  idTechPsIdentifie: AccountId;
  idConversation: Id;
  sujet: string;
  /** "Tchat" or "Mail". */
  typeMessagerie: string;
}

export interface EchangeDeletion {
  idConversation: Id;
  idEchange: Id;
  idTechPsIdentifie: AccountId;
}
