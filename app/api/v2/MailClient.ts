import type { Id } from '@/core/ids';
import type {
  ConversationsList,
  ConversationsQuery,
  InfoPs,
  NbNonLusParType,
  StatutConversationUpdate,
} from '../conversation.types';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export const MailClient = defineClient({
  getMails: operation<(query: ConversationsQuery) => ConversationsList>('POST', '/api/v2/mails', ':body', {
    lists: ['data'],
  }),
  updateMail: operation<(idConversation: Id, source: string, statut: StatutConversationUpdate) => null>(
    'PUT',
    '/api/v2/mails/{source}/{idConversation}/status',
    'idConversation source :body',
    { answer: 'none' },
  ),
  updateMails: operation<(statuts: unknown) => null>('PATCH', '/api/v2/mails/status', ':body', { answer: 'none' }),
  countMailNonLus: operation<(comptes: InfoPs[]) => NbNonLusParType>('POST', '/api/v2/mails/non-lus/count', ':body'),
});
