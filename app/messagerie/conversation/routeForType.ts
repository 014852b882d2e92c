import type { ConversationDetail } from '@/api/conversation.types';
import type { TypeConv } from '@/core/conversationTypes';
import type { AccountId, Id } from '@/core/ids';

/** The conversation as a thread's route knows it: from the tapped row at first, then from the server. */
export interface ShownConversation extends Partial<Pick<ConversationDetail, 'listeDestinataires'>> {
  idConversation?: Id | null;
  idTechPsDelegant?: AccountId | null;
  sujet?: string | null;
  sousTitre?: string | null;
  patientIppr?: string | null;
}

export type ConversationRoute = 'Conversation' | 'EchangePatient' | 'MSS';

const ROUTES: Partial<Record<string, ConversationRoute>> = {
  EchangePatient: 'EchangePatient',
  MSS: 'MSS',
  MSSPatient: 'MSS',
  DGS: 'MSS',
} satisfies Partial<Record<TypeConv, ConversationRoute>>;

/** The route whose screen shows conversations of this type. */
export const routeForType = (type: string): ConversationRoute => ROUTES[type] ?? 'Conversation';
