import type { Echange } from '@/api/conversation.types';
import type { TypeMessagerie } from '@/core/conversationTypes';
import type { PatientNames } from '@/core/helpers/patients';
import type { AccountId, Id } from '@/core/ids';
import type { DernierEnvoi } from '../piecesJointes/dernierEnvoi.rules';
import type { FichierTravail } from '../piecesJointes/piecesJointes.types';

export type Importance = 'Normale' | 'Haute' | 'Question';
/** A value of `SENDING_MESSAGE_STATE`, or false before the first sending. */
export type EtatEnvoi = false | 'en cours' | 'envoye' | 'echec';

export interface DestinataireBrouillon {
  idTechPs?: Id | null;
  /** Some records spell the identifier like this. */
  idTechPS?: Id;
  email?: string | null;
  adresseMSS?: string | null;
  libelle?: string | null;
  libelleProfession?: string;
  specialite?: string | null;
  preferencesExpert?: unknown;
  equipeRessource?: unknown;
  isMSUser?: boolean;
  /** A member of the conversation, who can't be deselected. */
  forceSelected?: boolean;
  prenom?: string | null;
  nom?: string | null;
  /** What an expert wants to know first. The texts come from the directory. */
  echangeBullePrerequisTeleExpertise?: string | null;
  EchangeBullePrerequisTeleExpertise?: string | null;
  echangeBullePrerequisEquipeResource?: string | null;
  EchangeBullePrerequisEquipeResource?: string | null;
}

export interface Mention {
  nom: string;
  /** The mentioned account; "everyone" stands for all members. */
  idTechPs: Id;
}

export type PatientBrouillon = PatientNames & { ippr?: Id | null };

/** A document that the server already holds and that is sent with a secure mail. */
export interface PieceJointeTransfert {
  IdLocalDoc: Id;
  EtablissementId: Id;
  nomDocument?: string;
}

export interface TransfertDoc {
  typePiece: { id: Id; nom: string } | null;
  idLocalDoc: Id;
  idEts: Id;
  patient: { patientIppr?: Id | null; patientLibelle: string };
  typeMessagerie: TypeMessagerie;
}

/** The conversation of an answer that couldn't be sent, with which its author is asked what to do with it. */
export interface EnvoiEchoue {
  idConversation: Id;
  idTechPsDelegant: AccountId;
  source: string;
  type: string;
  sujet?: string;
  /** True if a sending got no answer: the message may have arrived. */
  isPerhapsSent: boolean;
}

/** The draft of an answer in a conversation, or of a request to an expert or a support team. */
export interface Brouillon {
  /** Identifies the draft: each message has a new one, also in the same conversation. */
  idBrouillon: string;
  commentaire: string;
  destinataires: DestinataireBrouillon[];
  /** True while an attachment is being uploaded: the message can't be sent without it. */
  docIsFetching: boolean;
  nbEnvoisFichiers: number;
  date: string;
  estPartage: boolean;
  fichiersTravail: FichierTravail[];
  /** The conversation to which the message goes; null while it has none. */
  idConversation: Id | null;
  /** The key of that conversation, in the inbox from which the message is written. */
  owner: string | null;
  /** The identifier of the server's copy of this message; 0 until it exists. */
  idDocumentTravail: Id;
  importance: Importance;
  typeMessagerie: TypeMessagerie;
  envoiEnCours: EtatEnvoi;
  envoiEchoue: EnvoiEchoue | null;
  /**
   * The newest message of the thread when the last sending began; null if there was none. It helps to find out whether
   * that message arrived after all.
   */
  dernierEchange?: Id | null;
  dernierEnvoi: DernierEnvoi | null;
  initWithPatient: boolean;
  repondreAEchange: Echange | null;
  mentions: Mention[];

  // No screen fills in the following fields: letters, mails and forwarded documents are written with `workflowSlice`.
  auteurReduit: unknown;
  estCopie: boolean;
  showCopiePatientSpinner: boolean;
  showCopiePatientInscriptionModal: boolean;
  /** Files that are chosen but not uploaded yet. */
  fichiersTemporaires: FichierTravail[];
  typePiece: { id: Id; nom: string } | null;
  idLocalDocTransfert: Id | null;
  idEtsTransfert: Id | null;
  piecesJointesTransfertList: PieceJointeTransfert[] | null;
  sujetConversation: string;
  patientDetail: PatientBrouillon | null;
  patientIppr?: Id | null;
  patientLibelle: string;
  workflowCurrentName: string;
  /** The current step; -1 when no workflow has started. */
  workflowCurrentStepIndex: number;
  auteur?: Id;
  envoiDossierPatient: boolean;
  INSPatient: string | null;
  MSSPatient: string | null;
}

export interface EnvoiMessageState extends Brouillon {
  /**
   * The messages that were not yet sent when the user left their conversations, by the conversation's key (`owner`).
   * Each is shown again when its conversation is opened.
   */
  nonEnvoyes: Record<string, Brouillon>;
}
