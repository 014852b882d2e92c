import type { TypeConv } from '@/core/conversationTypes';

export type ConversationRoute = 'Conversation' | 'EchangePatient' | 'MSS';

const ROUTES: Partial<Record<string, ConversationRoute>> = {
  EchangePatient: 'EchangePatient',
  MSS: 'MSS',
  MSSPatient: 'MSS',
  DGS: 'MSS',
} satisfies Partial<Record<TypeConv, ConversationRoute>>;

/** The screen that shows conversations of a type. */
export const routeForType = (type: string): ConversationRoute => ROUTES[type] ?? 'Conversation';
