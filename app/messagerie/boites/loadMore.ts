import { getAppConfig } from '@/core/config/appConfig';
import type { AppThunk } from '@/core/store/storeReference';
import { loadConversations } from './inboxActions';
import { setCantPrintMoreMessage, setLoadMoreConversations } from './messagerieSlice';

const { NB_MAX_MESSAGES_IN_SEARCH, NB_MESSAGES_MORE } = getAppConfig().constant.messagerie;

/** At the end of the list. A search ends at its cap, and says so. */
export const loadMore = (): AppThunk => (dispatch, getState) => {
  const { conversations, hasMoreConversations, isConversationsFetching, loadingMore, pageSize, searchEmpty } =
    getState().messagerie;
  // The end is told once: it counts also while a live event has the list loaded again.
  if (!conversations?.length || !hasMoreConversations || (loadingMore && isConversationsFetching)) return;
  if (searchEmpty || pageSize < NB_MAX_MESSAGES_IN_SEARCH) {
    dispatch(setLoadMoreConversations(pageSize + NB_MESSAGES_MORE));
    void dispatch(loadConversations());
  } else {
    dispatch(setCantPrintMoreMessage(true));
  }
};
