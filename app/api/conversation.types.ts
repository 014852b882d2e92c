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
  etablissementId?: Id | null;
  /** Some answers name the establishment this way. */
  idEts?: Id | null;
  /** Absent while the server still works on the document. */
  nomDocument?: string | null;
  libelleTypePiece?: string | null;
  idTypePiece?: Id | null;
  typeMime?: string | null;
  date?: string | null;
}

/** The forms that an expert or a resource team carries; only whether there are any is read. */
interface PorteurDeFormulaires {
  equipeRessource?: { formulaires?: unknown[] | null } | null;
  formulairesEquipeResource?: unknown[] | null;
}

export interface DestinataireConversation extends PorteurDeFormulaires {
  /** Absent for a plain mail address. */
  idTechPs?: Id | null;
  email?: string | null;
  emailMSS?: string | null;
  libelle?: string | null;
  nom?: string | null;
  prenom?: string | null;
  profession?: string | null;
  specialite?: string | null;
  initiales?: string | null;
  /** A legal entity, for which its delegates answer. */
  EstMorale?: boolean | null;
  dateDerniereLecture?: string | null;
  formulairesTeleExpertise?: unknown[] | null;
}

export interface AuteurConversation {
  initiales?: string | null;
  idTechPs?: Id | null;
  libelle?: string | null;
  email?: string | null;
  emailMSS?: string | null;
}

export interface IndicateursNonLu {
  important?: boolean | null;
  question?: boolean | null;
  /** The rows of letters, results and appointments carry capitals. */
  Important?: boolean | null;
  Question?: boolean | null;
}

/** A row of the inbox. */
export interface ConversationLight {
  idConversation: Id;
  /** "Chat", or the mail source that holds it. */
  source: string;
  type: string;
  idTechPsDelegant: Id;
  titre: string | null;
  sousTitre?: string | null;
  date: string;
  dateLecture?: string | null;
  estLue: boolean;
  archivee?: boolean | null;
  favorite?: boolean | null;
  aTraiter?: boolean | null;
  mutee?: boolean | null;
  indicateursNonLu?: IndicateursNonLu | null;
  patientIppr?: string | null;
  patientLibelle?: string | null;
  destinataires?: DestinataireConversation[] | null;
  areMembersInactive?: boolean | null;
  webmailDocs?: ConversationDocument[] | null;
  DernierMessageId?: Id | null;
  dernierAuteur?: AuteurConversation | null;
}

/** What both listings answer. */
export interface ConversationsList {
  data: ConversationLight[] | null;
}

export interface MentionEchange {
  idTechPs: Id;
  nom: string | null;
}

/** The message that another one answers; without an `id`, or with 0, there is none. */
export interface EchangeCite {
  id?: Id | null;
  commentaire?: string | null;
  dateHeure?: string | null;
  auteur?: AuteurConversation | null;
}

export interface Echange {
  idEchange: Id;
  commentaire?: string | null;
  /** The body of a mail whose `commentaire` is empty. */
  commentaireHtml?: string | null;
  auteur: AuteurConversation | null;
  /** The sending account: another one than the author's when somebody acts for him. */
  expediteur?: (AuteurConversation & PorteurDeFormulaires) | null;
  dateHeure: string;
  importance?: string | null;
  mentions?: MentionEchange[] | null;
  destinataireLu?: DestinataireConversation[] | null;
  replyToEchange?: EchangeCite | null;
  listeDocuments?: ConversationDocument[] | null;
  isDeleted?: boolean | null;
  premierNonLu?: boolean | null;
  formulaires?: { idInstanceFormulaire: Id }[] | null;
}

export interface EvenementConversation {
  idEvenement: Id;
  dateHeure: string;
  commentaire: string | null;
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
  sujet?: string | null;
  /** Of a mail or of an exchange with a patient. */
  sousTitre?: string | null;
  PatientPeutRepondre?: boolean | null;
  estLue?: boolean | null;
  archivee?: boolean | null;
  favorite?: boolean | null;
  aTraiter?: boolean | null;
  mutee?: boolean | null;
  dateLecture?: string | null;
  patient?: PatientConversation | null;
  patientIppr?: string | null;
  estPartagee?: boolean | null;
  areMembersInactive?: boolean | null;
  isVisioStarted?: boolean | null;
  /** Not a conversation of the server yet. */
  fictive?: boolean | null;
  donneesSollicitation?: DonneesSollicitation | null;
  idConvPS?: Id | null;
  adresseMSSPatient?: string | null;
  /** The page asked for, oldest first. */
  listeEchanges: Echange[];
  /** The messages of the whole conversation. */
  listeEchangesCount?: number | null;
  listeEvenements?: EvenementConversation[] | null;
  listeDestinataires?: DestinataireConversation[] | null;
  webmailDocs?: ConversationDocument[] | null;
  pageIndexSearched?: number | null;
  idEchangeSearched?: Id | null;
}

interface NbNonLus {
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
