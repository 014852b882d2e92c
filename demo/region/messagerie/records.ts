import type { EtatSollicitation, MentionEchange } from '@/api/conversation.types';
import type { Importance } from '@/api/v2/WorkflowClient.types';
import type { TypeConv } from '@/core/conversationTypes';
import type { Patient } from '../seed/patients';

/** A document's text, which the region lays out when somebody asks for it. */
export interface Texte {
  titre: string;
  paragraphes: string[];
}

export interface Piece {
  idLocalDoc: string;
  idTypePiece: number;
  libelle: string;
  /** The file's extension, with its dot. */
  extension: string;
  typeMime: string;
  date: string;
  contenu: Texte | (() => Buffer);
  /**
   * Missing for an ordinary document. "enCours": the region is still working on it;
   * "sansVignette": it has no thumbnail.
   */
  etat?: 'enCours' | 'sansVignette';
}

export interface Message {
  idEchange: number;
  /** The author. Here and in `membres`, a person without an account in the region is named by his mail address. */
  auteur: string;
  /** The person who wrote the message, if he did so for the author. */
  expediteur?: string;
  date: number;
  /** The text; in a mail it is HTML. */
  texte: string;
  importance: Importance;
  mentions: MentionEchange[];
  /** The identifier of the message that this one answers. */
  cite?: number;
  pieces: Piece[];
  estSupprime?: boolean;
}

interface Evenement {
  idEvenement: number;
  date: number;
  texte: string;
}

/** The state of a conversation in one account's inbox. */
export interface Boite {
  idTechPs: string;
  /** The number of messages that were read, from the first one on. */
  lus: number;
  dateLecture: number | null;
  archivee: boolean;
  favorite: boolean;
  aTraiter: boolean;
  mutee: boolean;
  important: boolean;
  question: boolean;
  /** When the account left the conversation: it may still see the messages before that. */
  depart?: number;
}

export interface Conversation {
  idConversation: string;
  /** "Chat", or the name of the mail service that holds the conversation. */
  source: string;
  type: TypeConv;
  sujet: string;
  patient: Patient | null;
  /** Whether the conversation appears in its patient's record; by default it does. */
  estPartagee?: boolean;
  membres: string[];
  /** The inboxes of all accounts that take or took part. */
  boites: Boite[];
  messages: Message[];
  evenements: Evenement[];
  isVisioStarted?: boolean;
  /** For an exchange with a patient: whether he may answer. By default he may. */
  patientPeutRepondre?: boolean;
  /** For a request to an expert or a team. */
  sollicitation?: {
    requerant: string;
    receveur: string;
    etat: EtatSollicitation;
    idFormulaire?: number;
    /** Whether messages can be written; by default they can. */
    modeChatActif?: boolean;
    ins?: string;
    /** The answers saved in the expert's embedded form, by field. */
    reponses?: Record<string, string>;
  };
}

/** The messages that an account may see. */
export const visibleTo = ({ depart }: Boite, { messages }: Conversation): Message[] =>
  depart === undefined ? messages : messages.filter(({ date }) => date <= depart);

export const isRead = (boite: Boite, conversation: Conversation): boolean =>
  boite.lus >= visibleTo(boite, conversation).length;

export const boiteOf = ({ boites }: Conversation, idTechPs: string): Boite | undefined =>
  boites.find((boite) => boite.idTechPs === idTechPs);
