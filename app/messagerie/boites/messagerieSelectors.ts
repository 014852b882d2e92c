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

/** The keys of the list's rows: the same array as long as no row comes, goes or moves. */
export const conversationKeysSelector = createAppSelector([rowsByKeySelector], (rows) => [...rows.keys()], {
  memoizeOptions: { resultEqualityCheck: isEqualData },
});

/** The record of one row; undefined once it has left the list. */
export const conversationSelector = (state: RootState, key: string): ConversationLight | undefined =>
  rowsByKeySelector(state).get(key);

/** Whether the rows of the selected box were never asked for: the list does that as soon as it is drawn. */
export const areRowsMissingSelector = ({ messagerie }: RootState): boolean =>
  !messagerie.conversations && !messagerie.isConversationsFetching && !messagerie.hasConversationsFailed;

/** The state of the list. "No messages" is said only once an answer has come; rows stay beside the word of a failure. */
export function conversationsStatusSelector({ messagerie }: RootState): ListStatus {
  const { conversations, hasConversationsFailed, isConversationsFetching, loadingMore } = messagerie;
  if (!conversations?.length && !hasConversationsFailed) return conversations ? 'ready' : 'loading';
  // While more rows are loaded, the list's footer shows it.
  if (isConversationsFetching && !loadingMore) return 'loading';
  return hasConversationsFailed ? 'failed' : 'ready';
}

/**
 * Whether the user may see the messages of the shown box. All inboxes together hold his own: he sees them also while the
 * account acted for shares none. A patient's record lists the messages of that account alone.
 */
export const canReadBoiteSelector = ({ messagerie, userConnectionInfos }: RootState): boolean =>
  userConnectionInfos.canAccessRSP || !(messagerie.idTechPsCible || messagerie.selectedBoite.options?.ippr);

/** The state of the request for more rows, which the list shows at its foot. */
export function nextRowsStatusSelector({ messagerie }: RootState): ListStatus {
  if (messagerie.loadingMore) return 'loading';
  return messagerie.hasMoreFailed ? 'failed' : 'ready';
}
