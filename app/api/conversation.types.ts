import type { AccountId, Id } from '@/core/ids';
import type { PatientFileActive } from './v2/PatientsClient.types';

/** An account, as listings, counters and status changes name it. */
export interface InfoPs {
  idTechPs: AccountId;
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
  /** Some answers use this name for the establishment. */
  idEts?: Id | null;
  /** Absent while the server still works on the document. */
  nomDocument?: string | null;
  libelleTypePiece?: string | null;
  idTypePiece?: Id | null;
  typeMime?: string | null;
  date?: string | null;
}

/** The forms of an expert or a resource team. The app only reads whether there are any. */
interface PorteurDeFormulaires {
  equipeRessource?: { formulaires?: unknown[] | null } | null;
  formulairesEquipeResource?: unknown[] | null;
}

export interface DestinataireConversation extends PorteurDeFormulaires {
  /** Absent for a recipient who is only a mail address. */
  idTechPs?: Id | null;
  email?: string | null;
  emailMSS?: string | null;
  libelle?: string | null;
  nom?: string | null;
  prenom?: string | null;
  profession?: string | null;
  specialite?: string | null;
  initiales?: string | null;
  /** True for an organisation, whose delegates answer in its name. */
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
  /** Rows of letters, results and appointments write these fields with capitals. */
  Important?: boolean | null;
  Question?: boolean | null;
}

/** A row of the inbox. */
export interface ConversationLight {
  idConversation: Id;
  /** "Chat", or the name of the mail service that holds the conversation. */
  source: string;
  type: string;
  idTechPsDelegant: AccountId;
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

/** The answer of both conversation listings. */
export interface ConversationsList {
  data: ConversationLight[] | null;
}

export interface MentionEchange {
  idTechPs: Id;
  nom: string | null;
}

/** The message to which this one replies. Without an `id`, or with 0, there is none. */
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
  /** The account that sent the message. It differs from the author when somebody acts for another. */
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

/** The part of a conversation about its tele-expertise or support request. */
export interface DonneesSollicitation {
  etatSollicitation: EtatSollicitation;
  idFormulaire?: Id | null;
  idTechPsReceveur: Id;
  idTechPsRequerant?: Id;
  modeChatActif?: boolean;
}

export interface PatientConversation extends Partial<PatientFileActive> {
  /** The patient's regional identifier, which is called `ippr` elsewhere. */
  idPatient: Id;
  libelle?: string;
  nom?: string;
}

/** An opened conversation. */
export interface ConversationDetail {
  idConversation: Id;
  source: string;
  type: string;
  idTechPsDelegant: AccountId;
  sujet?: string | null;
  /** Only for a mail or an exchange with a patient. */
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
  /** True for a conversation that the server doesn't know yet. */
  fictive?: boolean | null;
  donneesSollicitation?: DonneesSollicitation | null;
  idConvPS?: Id | null;
  adresseMSSPatient?: string | null;
  /** The messages of the requested page, oldest first. */
  listeEchanges: Echange[];
  /** The number of messages in the whole conversation. */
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

/** The numbers of unread items, by conversation type. */
export type NbNonLusParType = Partial<Record<string, NbNonLus>>;

/** A change of a conversation's status. Fields that are null stay as they are. */
export interface StatutConversationUpdate {
  infoPsIdentifie: InfoPs;
  idTechPsCible: AccountId;
  type: string;
  estLue: boolean | null;
  archivee: boolean | null;
  estFavorie: boolean | null;
  aTraiter: boolean | null;
  estImportant: boolean | null;
  estQuestion: boolean | null;
  estMutee: boolean | null;
}
