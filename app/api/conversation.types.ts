import type { Id } from '@/core/ids';
import type { PatientFileActive } from './v2/PatientsClient.types';

/** An account, as the listings, the counters and the status changes name it. */
export interface InfoPs {
  idTechPs: Id;
  emailMSS?: string;
}

export interface ConversationsFiltre {
  estArchive?: boolean;
  estNonLu?: boolean;
  estATraiter?: boolean;
  estFavori?: boolean;
  estRecuOnly?: boolean;
  estEnvoyeOnly?: boolean;
  recherche?: string;
  types?: string[];
}

export interface ConversationsQuery {
  pageSize: number;
  filtre: ConversationsFiltre;
  infoPsCibles: InfoPs[];
}

export interface ConversationDocument {
  idLocalDoc: Id;
  etablissementId?: Id;
  /** Some answers name the establishment this way. */
  idEts?: Id;
  /** Absent while the server still works on the document. */
  nomDocument?: string;
  libelleTypePiece?: string;
  idTypePiece?: Id;
  typeMime?: string;
  date?: string;
}

/** The forms that an expert or a resource team carries; only whether there are any is read. */
interface PorteurDeFormulaires {
  equipeRessource?: { formulaires?: unknown[] | null } | null;
  formulairesEquipeResource?: unknown[] | null;
}

export interface DestinataireConversation extends PorteurDeFormulaires {
  /** Absent for a plain mail address. */
  idTechPs?: Id;
  email?: string;
  emailMSS?: string;
  libelle?: string;
  nom?: string;
  prenom?: string;
  profession?: string;
  specialite?: string;
  initiales?: string;
  dateDerniereLecture?: string | null;
  formulairesTeleExpertise?: unknown[] | null;
}

export interface AuteurConversation {
  idTechPs?: Id;
  libelle?: string;
  email?: string;
  emailMSS?: string;
  initiales?: string | null;
}

export interface IndicateursNonLu {
  important?: boolean;
  question?: boolean;
  /** The rows of letters, results and appointments carry capitals. */
  Important?: boolean;
  Question?: boolean;
}

/** A row of the inbox. */
export interface ConversationLight {
  idConversation: Id;
  /** "Chat", or the mail source that holds it. */
  source: string;
  type: string;
  idTechPsDelegant: Id;
  titre: string;
  sousTitre?: string;
  date: string;
  dateLecture?: string | null;
  estLue: boolean;
  archivee?: boolean;
  favorite?: boolean;
  aTraiter?: boolean;
  mutee?: boolean;
  indicateursNonLu?: IndicateursNonLu | null;
  patientIppr?: string | null;
  patientLibelle?: string | null;
  destinataires?: DestinataireConversation[];
  areMembersInactive?: boolean;
  webmailDocs?: ConversationDocument[] | null;
  DernierMessageId?: Id;
  dernierAuteur?: AuteurConversation | null;
}

/** What both listings answer. */
export interface ConversationsList {
  data: ConversationLight[];
}

export interface MentionEchange {
  idTechPs: Id;
  nom: string;
}

/** The message that another one answers; without an `id`, or with 0, there is none. */
export interface EchangeCite {
  id?: Id;
  commentaire?: string;
  dateHeure?: string;
  auteur?: AuteurConversation;
}

export interface Echange {
  idEchange: Id;
  commentaire?: string | null;
  /** The body of a mail whose `commentaire` is empty. */
  commentaireHtml?: string | null;
  auteur: AuteurConversation;
  /** The sending account: another one than the author's when somebody acts for him. */
  expediteur?: AuteurConversation & PorteurDeFormulaires;
  dateHeure: string;
  importance?: string;
  mentions?: MentionEchange[] | null;
  destinataireLu?: DestinataireConversation[] | null;
  replyToEchange?: EchangeCite | null;
  listeDocuments?: ConversationDocument[] | null;
  isDeleted?: boolean;
  premierNonLu?: boolean;
  formulaires?: { idInstanceFormulaire: Id }[] | null;
}

export interface EvenementConversation {
  idEvenement: Id;
  dateHeure: string;
  commentaire: string;
}

export type EtatSollicitation = 'Initialisee' | 'EnCours' | 'Cloturee';

/** What a conversation knows of its tele-expertise or support request. */
export interface DonneesSollicitation {
  etatSollicitation: EtatSollicitation;
  idFormulaire?: Id | null;
  idTechPsReceveur: Id;
  idTechPsRequerant?: Id;
  modeChatActif?: boolean;
}

export interface PatientConversation extends Partial<PatientFileActive> {
  /** The regional identifier, under another name than elsewhere. */
  idPatient: Id;
  libelle?: string;
  nom?: string;
}

/** An opened conversation. */
export interface ConversationDetail {
  idConversation: Id;
  source: string;
  type: string;
  idTechPsDelegant: Id;
  sujet?: string;
  estLue?: boolean;
  archivee?: boolean;
  favorite?: boolean;
  aTraiter?: boolean;
  mutee?: boolean;
  dateLecture?: string | null;
  patient?: PatientConversation | null;
  patientIppr?: string | null;
  estPartagee?: boolean;
  areMembersInactive?: boolean;
  isVisioStarted?: boolean;
  /** Not a conversation of the server yet. */
  fictive?: boolean;
  donneesSollicitation?: DonneesSollicitation | null;
  idConvPS?: Id;
  adresseMSSPatient?: string | null;
  /** The page asked for, oldest first. */
  listeEchanges: Echange[];
  /** The messages of the whole conversation. */
  listeEchangesCount?: number;
  listeEvenements?: EvenementConversation[] | null;
  listeDestinataires?: DestinataireConversation[] | null;
  webmailDocs?: ConversationDocument[] | null;
  pageIndexSearched?: number | null;
  idEchangeSearched?: Id | null;
}

export interface NbNonLus {
  tous: number;
  estArchive: number;
  estFavori: number;
  estATraiter: number;
}

/** The unread items by conversation type. */
export type NbNonLusParType = Partial<Record<string, NbNonLus>>;

/** A status that is null stays as it is. */
export interface StatutConversationUpdate {
  infoPsIdentifie: InfoPs;
  idTechPsCible: Id;
  type: string;
  estLue: boolean | null;
  archivee: boolean | null;
  estFavorie: boolean | null;
  aTraiter: boolean | null;
  estImportant: boolean | null;
  estQuestion: boolean | null;
  estMutee: boolean | null;
}
