import type { ConversationDetail, ConversationLight, IndicateursNonLu } from '@/api/conversation.types';
import { type Boite, type BoiteCompteur, getDisplayedBoite } from '@/core/conversationTypes';
import { type AccountId, type Id, isSameId } from '@/core/ids';

/** The box that is selected after a login. */
export const BOITE_RECEPTION: Boite = {
  name: 'boiteRec',
  menu: 'BoiteReception',
  libelle: 'Boîte de réception',
  options: { estArchivee: false, recuOnly: true, envoyeOnly: false },
};

/** Identifies a row of the inbox: the same conversation may stand in several accounts' inboxes. */
export type ConversationRef = Pick<ConversationLight, 'idConversation' | 'idTechPsDelegant'>;

/** A row of the inbox or an opened conversation. */
export type AnyConversation = ConversationLight | ConversationDetail;

export const isSameConversation = (one: ConversationRef, other: ConversationRef): boolean =>
  isSameId(one.idConversation, other.idConversation) && isSameId(one.idTechPsDelegant, other.idTechPsDelegant);

/** The key of a row. Chats and mails may have the same number, and a draft has none yet. */
export const getConversationKey = (row: {
  source: string;
  idTechPsDelegant: AccountId;
  idConversation?: Id | null;
  date?: string;
}): string => [row.source, row.idTechPsDelegant, row.idConversation ?? row.date].join('/');

/** The key of a row's documents. A row whose date has changed may have newer ones, such as a correction. */
export const getDocumentsKey = (row: ConversationLight): string => `${getConversationKey(row)} ${row.date}`;

/** The numbers of unread conversations, by box. A missing box means that its number isn't known. */
export type NbConvNonLus = Record<string, number>;

export function moveCount(counts: NbConvNonLus, boite: string, step: 1 | -1): void {
  if (boite in counts) counts[boite] = Math.max(0, counts[boite] + step);
}

/** Whether a conversation, once it is unread, counts in the number of a box. */
function isCountedIn({ libelle, types }: BoiteCompteur, conversation: AnyConversation): boolean {
  if (!types.some((type) => type === conversation.type)) return false;
  switch (libelle) {
    case 'BoiteReception':
      return !conversation.archivee;
    case 'favoris':
      return Boolean(conversation.favorite);
    case 'aTraiter':
      return Boolean(conversation.aTraiter);
    default:
      return true;
  }
}

/** The boxes in whose numbers a conversation counts once it is unread. */
export const listCounting = (conversation: AnyConversation): string[] =>
  getDisplayedBoite()
    .filter((boite) => isCountedIn(boite, conversation))
    .map(({ libelle }) => libelle);

/** Some rows write these fields with a capital. */
export const isImportant = (markers: IndicateursNonLu | null | undefined): boolean =>
  Boolean(markers?.important || markers?.Important);
export const isQuestion = (markers: IndicateursNonLu | null | undefined): boolean =>
  Boolean(markers?.question || markers?.Question);
