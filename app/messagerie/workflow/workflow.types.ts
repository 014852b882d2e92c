import type { ConversationDocument, ConversationLight, MentionEchange } from '@/api/conversation.types';
import type { PreferenceSollicitation } from '@/api/v1/SollicitationClient.types';
import type { PieceExistante } from '@/api/v2/FichierTravailClient';
import type { DocumentTravailRef, Importance } from '@/api/v2/WorkflowClient.types';
import type { AccountId, Id } from '@/core/ids';
import type { WorkflowType } from '@/core/workflowTypes';
import type { Mention } from '../brouillon/brouillon.types';
import type { DernierEnvoi } from '../piecesJointes/dernierEnvoi.rules';

/** The type of a forwarded document that had none. */
export const NO_TYPE = -1;

/** Where an attachment comes from: the device, or a document that the server holds already. */
export type Origine =
  | { file: { uri: string; name: string; type: string } }
  | { piece: Omit<PieceExistante, 'idDocumentTravail' | 'source'> };

/** An attachment, from the moment it is chosen. */
export interface WorkflowDocument {
  /** The file's name without its extension. */
  libelle: string;
  /** The identifier that the device gives the attachment, before the server has one. */
  idTemp: string;
  status: 'pending' | 'fulfilled' | 'rejected';
  /** The progress of the upload, from 0 to 100. */
  progress: number;
  /** The identifier of the uploaded file on the server. */
  id?: Id;
  /** The working document that holds the uploaded file. */
  documentTravail?: DocumentTravailRef;
  /** Missing for a file that belongs to a message of the conversation. */
  origine?: Origine;
  /** With `NO_TYPE` the type is still to be chosen. */
  type?: { id: Id; libelle: string };
  date?: string;
}

/** A recipient: a person of the directory, or a participant of the conversation or mail being answered. */
export interface WorkflowDestinataire {
  /** For a person of the directory. */
  idTechPS?: Id;
  /** For a participant. */
  idTechPs?: Id | null;
  libelle?: string | null;
  titre?: string | null;
  prenom?: string | null;
  nom?: string | null;
  adresseMSS?: string | null;
  email?: string | null;
}

export interface WorkflowPatient {
  ippr: Id;
  libelle?: string;
}

/** Further destinations of the document. Absent ones are off. */
export interface WorkflowShare {
  /** The author's practice software. */
  toPsSoftware?: boolean;
  /** The patient, on the portal. */
  sendToQsl?: boolean;
  toPatientFolder?: boolean;
}

export interface WorkflowFacturation {
  /** The patient's social-security number. */
  ins: string;
  numeroRequerant?: string;
}

/** The expert or the resource team that is asked. */
export interface WorkflowExpert {
  idTechPs: Id;
  libelle: string;
  /** Empty for everybody except practising professionals. */
  idNatPs: string;
  preferenceSollicitation: PreferenceSollicitation;
}

export interface WorkflowEditing {
  /** True while the subject is being edited. */
  sujet: boolean;
  synthese: {
    enable: boolean;
    selectedEchanges: Id[];
    modeFinalisationMervil?: boolean;
  };
}

/** The message being answered. */
export interface WorkflowReponse {
  id: number;
  auteur?: string;
  commentaire?: string | null;
  date: string;
  pieceJointes?: ConversationDocument[] | null;
  isDeleted?: boolean;
  mentions?: MentionEchange[] | null;
}

/**
 * A message that is being written. Its type decides which fields it has; a record without a type
 * means that there is none.
 */
export interface Workflow {
  /** Identifies the message: each new one has another identifier. */
  idWorkflow?: string;
  type?: WorkflowType;
  /**
   * The texts and people with which the message started, such as a quoted mail and its author. What differs from them
   * was typed or chosen by the user.
   */
  debut?: Pick<Workflow, 'destinataires' | 'ins' | 'message' | 'objet' | 'patient'>;
  /** The account that sends the message. */
  auteur?: AccountId;
  /** The result of the last check by its type's validator. */
  valide?: boolean;
  /** It stays "rejected" after a failed sending: when the message is left, it is offered again. */
  sendStatus?: 'pending' | 'rejected';
  /** The server's copy of the message, which holds its attachments. It is created when it is first needed. */
  documentTravail?: DocumentTravailRef;
  documents?: WorkflowDocument[];
  dernierEnvoi?: DernierEnvoi<DocumentTravailRef>;
  /** True if a sending got no answer: the message may have arrived. */
  isPerhapsSent?: boolean;
  /** The number of changes to attachments that the server hasn't confirmed yet: the message can't be sent before. */
  nbTravauxFichiers?: number;
  destinataires?: WorkflowDestinataire[];
  objet?: string;
  /** The text; in a secure mail it is HTML. */
  message?: string;
  importance?: Importance;
  /** Existing conversations with the same people, or about the same patient. */
  existingConvs?: ConversationLight[];
  share?: WorkflowShare;
  patient?: WorkflowPatient;
  /** The national health identifier of the patient who gets the message. */
  ins?: string;
  /** A request is first prepared, then its message is written in the conversation. */
  etape?: 'configure' | 'write';
  facturation?: WorkflowFacturation;
  expert?: WorkflowExpert;
  editing?: WorkflowEditing;
  /** The conversation's identifier, the account and the source, joined by "_". */
  idConvPs?: string;
  /** The people mentioned in the text. */
  mentions?: Mention[];
  reponse?: WorkflowReponse;
  /** The expert's form in the conversation. */
  formulaire?: { urlFormulaire?: string };
  /** The blocks that the screen for sending a document hides or locks. */
  hide?: string[];
}

/** The values with which a message starts. Given fields replace the defaults. */
export type WorkflowStart = Workflow & { type: WorkflowType };

/** What a message is sent with. */
export type Envoi = Required<Pick<Workflow, 'documentTravail' | 'documents' | 'dernierEnvoi'>>;
