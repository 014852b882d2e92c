import type { Echange } from '@/api/conversation.types';
import type { TypeMessagerie } from '@/core/conversationTypes';
import type { PatientNames } from '@/core/helpers/patients';
import type { Id } from '@/core/ids';
import type { FichierTravail } from '../piecesJointes/piecesJointes.types';

export type Importance = 'Normale' | 'Haute' | 'Question';
/** What `SENDING_MESSAGE_STATE` names; false before any sending. */
export type EtatEnvoi = false | 'en cours' | 'envoye' | 'echec';

export interface DestinataireBrouillon {
  idTechPs?: Id | null;
  /** Some records write the identifier so. */
  idTechPS?: Id;
  email?: string | null;
  adresseMSS?: string | null;
  libelle?: string | null;
  libelleProfession?: string;
  specialite?: string | null;
  preferencesExpert?: unknown;
  equipeRessource?: unknown;
  isMSUser?: boolean;
  /** A member of the conversation, whom nobody can deselect. */
  forceSelected?: boolean;
  prenom?: string | null;
  nom?: string | null;
  /** What an expert asks to know first; texts of the directory. */
  echangeBullePrerequisTeleExpertise?: string | null;
  EchangeBullePrerequisTeleExpertise?: string | null;
  echangeBullePrerequisEquipeResource?: string | null;
  EchangeBullePrerequisEquipeResource?: string | null;
}

export interface Mention {
  nom: string;
  /** "everyone" mentions all members. */
  idTechPs: Id;
}

export type PatientBrouillon = PatientNames & { ippr?: Id | null };

/** A document that the server holds already, sent along with a secure mail. */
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

/** The draft of the message being written into an existing conversation. */
export interface Brouillon {
  /** Tells it from the drafts before and after it, also those of the same conversation. */
  idBrouillon: string;
  auteurReduit: unknown;
  commentaire: string;
  destinataires: DestinataireBrouillon[];
  /** An attachment is on its way: the message can't leave without it. */
  docIsFetching: boolean;
  nbEnvoisFichiers: number;
  date: string;
  estPartage: boolean;
  estCopie: boolean;
  showCopiePatientSpinner: boolean;
  showCopiePatientInscriptionModal: boolean;
  /** Picked, not yet uploaded. */
  fichiersTemporaires: FichierTravail[];
  fichiersTravail: FichierTravail[];
  /** Where it goes; null while it belongs to no conversation. */
  idConversation: Id | null;
  /** The key of that conversation in the inbox from which it is written. */
  owner: string | null;
  typePiece: { id: Id; nom: string } | null;
  idLocalDocTransfert: Id | null;
  idEtsTransfert: Id | null;
  piecesJointesTransfertList: PieceJointeTransfert[] | null;
  /** 0 until the server has made the working document. */
  idDocumentTravail: Id;
  importance: Importance;
  sujetConversation: string;
  typeMessagerie: TypeMessagerie;
  envoiEnCours: EtatEnvoi;
  /** Stays once a sending has failed, whereas preparing a photo overwrites `envoiEnCours`. */
  hasFailed: boolean;
  /** The newest message of the thread when the last sending began; null in an empty thread. */
  dernierEchange?: Id | null;
  patientDetail: PatientBrouillon | null;
  patientIppr?: Id | null;
  patientLibelle: string;
  workflowCurrentName: string;
  /** -1 when no workflow has started. */
  workflowCurrentStepIndex: number;
  auteur?: Id;
  envoiDossierPatient: boolean;
  INSPatient: string | null;
  MSSPatient: string | null;
  initWithPatient: boolean;
  repondreAEchange: Echange | null;
  mentions: Mention[];
}

export interface EnvoiMessageState extends Brouillon {
  /** By owner: messages that were on their way, or had failed, when their conversation was left. */
  nonEnvoyes: Record<string, Brouillon>;
}
