import type { ConversationDetail, ConversationLight, IndicateursNonLu } from '@/api/conversation.types';
import { type Id, isSameId } from '@/core/ids';

/** One conversation may stand in several inboxes. */
export type ConversationRef = Pick<ConversationLight, 'idConversation' | 'idTechPsDelegant'>;

/** A row of the inbox or an opened conversation. */
export type AnyConversation = ConversationLight | ConversationDetail;

export const isSameConversation = (one: ConversationRef, other: ConversationRef): boolean =>
  isSameId(one.idConversation, other.idConversation) && isSameId(one.idTechPsDelegant, other.idTechPsDelegant);

/** Tells a row from all others. Chats and mails are numbered apart, and a draft has no number yet. */
export const getConversationKey = (row: {
  source: string;
  idTechPsDelegant: Id;
  idConversation?: Id | null;
  date?: string;
}): string => [row.source, row.idTechPsDelegant, row.idConversation ?? row.date].join('/');

/** Unread conversations by box; a box that is missing has no known number. */
export type NbConvNonLus = Record<string, number>;

export function moveCount(counts: NbConvNonLus, boite: string, step: 1 | -1): void {
  if (boite in counts) counts[boite] = Math.max(0, counts[boite] + step);
}

/** The boxes whose unread counter a conversation is part of. */
export function isCountedIn(boite: string, conversation: AnyConversation): boolean {
  switch (boite) {
    case 'nonLus':
    case 'tous':
      return true;
    case 'BoiteReception':
      return !conversation.archivee;
    case 'favoris':
      return Boolean(conversation.favorite);
    case 'aTraiter':
      return Boolean(conversation.aTraiter);
    default:
      return boite === conversation.type;
  }
}

/** The server writes these with a capital on some rows. */
export const isImportant = (markers: IndicateursNonLu | null | undefined): boolean =>
  Boolean(markers?.important || markers?.Important);
export const isQuestion = (markers: IndicateursNonLu | null | undefined): boolean =>
  Boolean(markers?.question || markers?.Question);
