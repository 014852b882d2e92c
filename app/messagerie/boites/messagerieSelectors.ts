import type { ConversationLight } from '@/api/conversation.types';
import { isEqualData } from '@/core/keepUnchanged';
import { createAppSelector } from '@/core/store/selectors';
import type { RootState } from '@/shell/store/RootState';
import type { ListStatus } from '@/ui/list/ListState';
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

/** Rows outlast a failure; without any, only an answer says that there are no messages. */
export function conversationsStatusSelector({ messagerie }: RootState): ListStatus {
  const { conversations, hasConversationsFailed, isConversationsFetching, loadingMore } = messagerie;
  // When the list only grows, its foot says so.
  if (conversations?.length) return isConversationsFetching && !loadingMore ? 'loading' : 'ready';
  if (hasConversationsFailed) return isConversationsFetching ? 'loading' : 'failed';
  return conversations ? 'ready' : 'loading';
}
