import type { ConversationDetail, Echange, EvenementConversation } from '@/api/conversation.types';

/** A line of the thread: a message or an event. */
export type EntreeConversation =
  (Echange & { _id: string; _type: 'ech' }) | (EvenementConversation & { _id: string; _type: 'evt' });

/** The open conversation, with its messages and events in the order in which the thread shows them. */
export interface OpenConversation extends ConversationDetail {
  echangesAndEvenements?: EntreeConversation[];
}
