import type { EditionCode } from '@/core/config/types';
import type { TypeConv } from '@/core/conversationTypes';
import type { Messagerie } from '../messagerie/Messagerie';
import type { Boite, Conversation, Message, Piece } from '../messagerie/records';
import type { Patient } from './patients';

interface Replique extends Partial<Pick<Message, 'importance' | 'expediteur' | 'mentions'>> {
  texte: string;
  /** The author of the line; by default the next member. */
  de?: string;
  /** The index of the line that this one answers. */
  cite?: number;
  pieces?: Piece[];
}

interface Etat extends Partial<Pick<Boite, 'archivee' | 'favorite' | 'aTraiter' | 'mutee'>> {
  /** How many of the last messages are unread. */
  nonLus?: number;
}

/** A short description of a conversation. Its dates are counted back from the last line. */
export interface Trame {
  type: TypeConv;
  sujet: string;
  patient?: Patient | null;
  membres: string[];
  repliques: Replique[];
  /** The date of the last line, and the time between two lines. */
  date: number;
  intervalle?: number;
  sollicitation?: Conversation['sollicitation'];
  patientPeutRepondre?: boolean;
  etats?: Partial<Record<string, Etat>>;
}

const CHATS: TypeConv[] = ['Conversation', 'TeleExpertise', 'DemandeAppui', 'EchangePatient'];
const LETTERS: TypeConv[] = ['Courrier', 'Resultat', 'RendezVous', 'CourrierPatient'];

export function sourceOf(type: TypeConv, edition: EditionCode): string {
  if (CHATS.includes(type)) return 'Chat';
  if (LETTERS.includes(type)) return 'Courrier';
  return edition === 'VORNE' ? 'MSSVorneV2' : 'MSS';
}

export const MINUTE = 60_000;

export function plantConversation(messagerie: Messagerie, edition: EditionCode, trame: Trame): Conversation {
  const {
    type,
    sujet,
    patient = null,
    membres,
    repliques,
    date,
    intervalle = 17 * MINUTE,
    sollicitation,
    etats = {},
  } = trame;
  const source = sourceOf(type, edition);
  const conversation = messagerie.open({ source, type, sujet, patient, membres, sollicitation });
  conversation.patientPeutRepondre = trame.patientPeutRepondre;
  const { messages, boites } = conversation;
  for (const [index, replique] of repliques.entries()) {
    const { de, cite, texte, importance, expediteur, mentions, pieces } = replique;
    messagerie.write(conversation, {
      texte,
      importance,
      expediteur,
      mentions,
      pieces,
      auteur: de ?? membres[index % membres.length],
      cite: cite === undefined ? undefined : messages[cite].idEchange,
      date: date - (repliques.length - 1 - index) * intervalle,
    });
  }
  for (const boite of boites) {
    const {
      nonLus = 0,
      archivee = false,
      favorite = false,
      aTraiter = false,
      mutee = false,
    } = etats[boite.idTechPs] ?? {};
    // An account's own message is never unread for it.
    const isLastOwn = messages.at(-1)?.auteur === boite.idTechPs;
    boite.lus = messages.length - (isLastOwn ? 0 : nonLus);
    boite.dateLecture = boite.lus > 0 ? messages[boite.lus - 1].date + MINUTE : null;
    boite.archivee = archivee;
    boite.favorite = favorite;
    boite.aTraiter = aTraiter;
    boite.mutee = mutee;
    if (boite.lus === messages.length) boite.important = boite.question = false;
  }
  return conversation;
}
