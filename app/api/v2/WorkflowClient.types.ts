import type { AccountId, Id } from '@/core/ids';

/** Names the server's copy of a message being written. Both fields are sent back as they came. */
export interface DocumentTravailRef {
  id: Id;
  source: Id;
}

export type Importance = 'Normale' | 'Haute' | 'Question';

export type TypeSollicitation = 'TeleExpertise' | 'DemandeAppui';

interface MessageRequest {
  idTechPsAuteur: AccountId;
  message: string;
  idDocumentTravail?: Id;
}

export interface InitSollicitationFormulaireRequest {
  idTechPsAuteur: AccountId;
  idTechPsCible: Id;
  /** The patient's national identifier, needed to bill a tele-expertise; empty otherwise. */
  ins: string;
  ippr?: Id;
  typeSollicitation: TypeSollicitation;
}

export interface CreateConversationRequest extends MessageRequest {
  mentions: unknown[];
  importance: Importance;
  sujet: string;
  destinataires: Id[];
  ippr?: Id;
  share?: { toPatientFolder?: boolean };
}

export interface CreateMssPatientRequest extends MessageRequest {
  sujet: string;
  /** The patient's national identifier, from which his secure mailbox is named. */
  ins: string;
}

export interface CreateMssRequest extends MessageRequest {
  sujet: string;
  /** The recipients' secure-mail addresses. */
  destinataires: string[];
}

export interface CreateCourrierRequest {
  idTechPsAuteur: AccountId;
  destinataires: Id[];
  /** The patient's `ippr`. */
  patient: Id;
  idDocumentTravail?: Id;
  share?: { toPsSoftware?: boolean; sendToQsl?: boolean; toPatientFolder?: boolean };
}

export interface CreateSollicitationRequest extends MessageRequest {
  idTechPsCible: Id;
  /** The patient's `ippr`. */
  patient?: Id;
  nir?: string;
  typeSollicitation: TypeSollicitation;
}

export interface SendMessageRequest extends MessageRequest {
  idConversation: Id;
  importance: Importance;
  mentions: unknown[];
  /** The identifier of the message to which this one replies. */
  replyToEchange?: string;
}

export interface NouvelleConversation {
  idConversation: Id;
  source: string;
}
