import type { ConversationDocument, ConversationLight, MentionEchange } from '@/api/conversation.types';
import type { PreferenceSollicitation } from '@/api/first/SollicitationClient.types';
import type { DocumentTravailRef, Importance } from '@/api/v2/WorkflowClient.types';
import type { Id } from '@/core/ids';
import type { WorkflowType } from '@/core/workflowTypes';

/** An attachment, from the moment it is chosen. */
export interface WorkflowDocument {
  /** The file's name without its extension. */
  libelle: string;
  /** Made on the device: names the attachment before the server does. */
  idTemp: string;
  status: 'pending' | 'fulfilled' | 'rejected';
  /** Of the upload, from 0 to 100. */
  progress: number;
  /** The server's working file, once it is there. */
  id?: Id;
  /** The `id` -1 stands for a type still to be chosen. */
  type?: { id: Id; libelle: string };
  date?: string;
}

/** An entry of the directory, or somebody who takes part in the conversation or mail being answered. */
export interface WorkflowDestinataire {
  /** Of an entry of the directory. */
  idTechPS?: Id;
  /** Of a participant. */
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

/** Where else the document goes; what is absent is off. */
export interface WorkflowShare {
  /** To the author's practice software. */
  toPsSoftware?: boolean;
  /** To the patient, on the portal. */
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
  /** Empty for anybody but a practising professional. */
  idNatPs: string;
  preferenceSollicitation: PreferenceSollicitation;
}

export interface WorkflowEditing {
  /** The subject is being changed. */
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

/** A message that is being written. Which fields it has depends on its type; without a type there is none. */
export interface Workflow {
  /** Tells it from the workflows before and after it. */
  idWorkflow?: string;
  type?: WorkflowType;
  /** The account as which it is sent. */
  auteur?: Id;
  /** What the validator of its type said last. */
  valide?: boolean;
  sendStatus?: 'pending' | 'rejected';
  /** Holds the attachments on the server; created when it is first needed. */
  documentTravail?: DocumentTravailRef;
  documents?: WorkflowDocument[];
  /** Additions, changes and deletions of attachments that the server hasn't answered: the message waits for them. */
  nbTravauxFichiers?: number;
  destinataires?: WorkflowDestinataire[];
  objet?: string;
  /** HTML in a secure mail. */
  message?: string;
  importance?: Importance;
  /** Conversations that exist already with the same people, or about the same patient. */
  existingConvs?: ConversationLight[];
  share?: WorkflowShare;
  patient?: WorkflowPatient;
  /** The national identifier of the patient who is written to. */
  ins?: string;
  /** A request is prepared first, then its message is written in the conversation. */
  etape?: 'configure' | 'write';
  facturation?: WorkflowFacturation;
  expert?: WorkflowExpert;
  editing?: WorkflowEditing;
  /** Conversation, account and source, joined by "_". */
  idConvPs?: string;
  mentions?: MentionEchange[];
  reponse?: WorkflowReponse;
  /** The expert's form in the conversation. */
  formulaire?: { urlFormulaire?: string };
  /** Blocks that the screen for sending a document hides or locks. */
  hide?: string[];
}

/** What a workflow starts with; a field that is given takes the place of its usual value. */
export type WorkflowStart = Workflow & { type: WorkflowType };
