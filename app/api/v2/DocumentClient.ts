import type { AccountId, Id } from '@/core/ids';
import type { ConversationDocument } from '../conversation.types';
import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

/** Names a conversation whose documents are asked for. The server wants these fields with capitals. */
export interface ConversationDeDocuments {
  IdConversation: Id;
  IdTechPsDelegant: AccountId;
  Type: string;
  Source: string;
}

export const DocumentClient = defineClient({
  /** Gives the documents, by the identifier of their conversation. */
  getManyConversationsDocuments: operation<
    (conversations: ConversationDeDocuments[]) => Record<string, ConversationDocument[]>
  >('POST', '/api/v2/documents/conversations', ':body'),
  getManyDocsWithSameFormat: operation<(documents: unknown) => unknown>('POST', '/api/v2/documents', ':body'),
});
