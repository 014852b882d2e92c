import type { ConversationLight } from '@/api/conversation.types';
import { isEqualData } from '@/core/keepUnchanged';
import { createAppSelector } from '@/core/store/selectors';
import type { RootState } from '@/shell/store/RootState';
import { getConversationKey } from './inbox.rules';

const rowsByKeySelector = createAppSelector(
  [({ messagerie }) => messagerie.conversations],
  (rows = []) => new Map(rows.map((row) => [getConversationKey(row), row])),
);

/** What the list is made of: the same array as long as no row comes, goes or moves. */
export const conversationKeysSelector = createAppSelector([rowsByKeySelector], (rows) => [...rows.keys()], {
  memoizeOptions: { resultEqualityCheck: isEqualData },
});

/** The record of one row; none once it has left the list. */
export const conversationSelector = (state: RootState, key: string): ConversationLight | undefined =>
  rowsByKeySelector(state).get(key);

export type ConversationsListState = 'loading' | 'failed' | 'empty' | 'filled';

/** After a failure without rows nobody can say that there are no messages. */
export function conversationsListStateSelector({ messagerie }: RootState): ConversationsListState {
  const { conversations, hasConversationsFailed, isConversationsFetching } = messagerie;
  if (conversations?.length) return 'filled';
  if (hasConversationsFailed) return isConversationsFetching ? 'loading' : 'failed';
  return conversations ? 'empty' : 'loading';
}
