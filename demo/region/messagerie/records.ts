import type { EtatSollicitation, MentionEchange } from '@/api/conversation.types';
import type { Importance } from '@/api/v2/WorkflowClient.types';
import type { TypeConv } from '@/core/conversationTypes';
import type { Patient } from '../seed/patients';

/** A text that the region sets when somebody asks for it. */
export interface Texte {
  titre: string;
  paragraphes: string[];
}

export interface Piece {
  idLocalDoc: string;
  idTypePiece: number;
  libelle: string;
  /** With its point. */
  extension: string;
  typeMime: string;
  date: string;
  contenu: Texte | (() => Buffer);
  /** The region is still working on it, or could make no thumbnail of it. */
  etat?: 'enCours' | 'sansVignette';
}

export interface Message {
  idEchange: number;
  /** Whoever is no account of the region stands here with his mail address, in `membres` too. */
  auteur: string;
  /** Who wrote it, when he did so for the author. */
  expediteur?: string;
  date: number;
  /** HTML in a mail. */
  texte: string;
  importance: Importance;
  mentions: MentionEchange[];
  /** The message that this one answers. */
  cite?: number;
  pieces: Piece[];
  estSupprime?: boolean;
}

interface Evenement {
  idEvenement: number;
  date: number;
  texte: string;
}

/** What a conversation is in one account's inbox. */
export interface Boite {
  idTechPs: string;
  /** How many messages were read, from the first one on. */
  lus: number;
  dateLecture: number | null;
  archivee: boolean;
  favorite: boolean;
  aTraiter: boolean;
  mutee: boolean;
  important: boolean;
  question: boolean;
  /** When the account left: it keeps what came before. */
  depart?: number;
}

export interface Conversation {
  idConversation: string;
  /** "Chat", or the mail source that holds it. */
  source: string;
  type: TypeConv;
  sujet: string;
  patient: Patient | null;
  /** Whether it is shared in its patient's record; by default it is. */
  estPartagee?: boolean;
  membres: string[];
  /** One an account that takes part or did so. */
  boites: Boite[];
  messages: Message[];
  evenements: Evenement[];
  isVisioStarted?: boolean;
  /** Of an exchange with a patient; he may unless it says otherwise. */
  patientPeutRepondre?: boolean;
  /** Of a request to an expert or a team. */
  sollicitation?: {
    requerant: string;
    receveur: string;
    etat: EtatSollicitation;
    idFormulaire?: number;
    /** On unless it says otherwise. */
    modeChatActif?: boolean;
    ins?: string;
    /** What was saved in the expert's embedded form, by field. */
    reponses?: Record<string, string>;
  };
}

/** What an account may see of the messages. */
export const visibleTo = ({ depart }: Boite, { messages }: Conversation): Message[] =>
  depart === undefined ? messages : messages.filter(({ date }) => date <= depart);

export const isRead = (boite: Boite, conversation: Conversation): boolean =>
  boite.lus >= visibleTo(boite, conversation).length;

export const boiteOf = ({ boites }: Conversation, idTechPs: string): Boite | undefined =>
  boites.find((boite) => boite.idTechPs === idTechPs);
