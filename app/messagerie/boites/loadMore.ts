import { getAppConfig } from '@/core/config/appConfig';
import type { AppThunk } from '@/core/store/storeReference';
import { loadConversations } from './inboxActions';
import { setCantPrintMoreMessage, setLoadMoreConversations } from './messagerieSlice';

const { NB_MAX_MESSAGES_IN_SEARCH, NB_MESSAGES_MORE } = getAppConfig().constant.messagerie;

/**
 * Loads more rows when the list reaches its end, or again after a failure. A search stops at a maximum, which the list
 * then says.
 */
export const loadMore = (): AppThunk => (dispatch, getState) => {
  const { messagerie } = getState();
  const { conversations, hasMoreConversations, isConversationsFetching, loadingMore } = messagerie;
  const { hasMoreFailed, pageSize, searchEmpty } = messagerie;
  // The list reports its end only once: a reload caused by a live event must not make this call fail.
  if (!conversations?.length || !hasMoreConversations || (loadingMore && isConversationsFetching)) return;
  if (hasMoreFailed || searchEmpty || pageSize < NB_MAX_MESSAGES_IN_SEARCH) {
    dispatch(setLoadMoreConversations(hasMoreFailed ? pageSize : pageSize + NB_MESSAGES_MORE));
    void dispatch(loadConversations());
  } else if (conversations.length >= NB_MAX_MESSAGES_IN_SEARCH) {
    dispatch(setCantPrintMoreMessage(true));
  }
};
