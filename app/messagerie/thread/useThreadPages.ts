import { useRef, useState } from 'react';

import { _pageSizeEchange } from '@/core/config/featureSwitchboard';
import { useCommonDispatch } from '@/core/store/hooks';
import { store } from '@/core/store/storeReference';
import { loadMoreEchanges } from '../conversation/loadConversation';
import { getNextPage } from './pages.rules';

export type LoadPage = (direction: 'older' | 'newer') => Promise<void>;

/** Loads further pages of the thread, one at a time. */
export function useThreadPages(): { isLoading: boolean; loadPage: LoadPage } {
  const dispatch = useCommonDispatch();
  const isBusy = useRef(false);
  const [isLoading, setIsLoading] = useState(false);

  const loadPage: LoadPage = async (direction) => {
    const { conversation, messagerie } = store.getState();
    // While a synthesis is prepared, no page is added: it is made of the messages that are shown.
    if (isBusy.current || conversation.editionSynthese) return;
    const { pageIndexEchangeLoaded: loaded, selectedConversation } = messagerie;
    const count = selectedConversation?.listeEchangesCount ?? 0;
    const page = getNextPage(direction, { loaded, size: _pageSizeEchange(), count });
    if (page === null) return;
    isBusy.current = true;
    setIsLoading(true);
    await dispatch(loadMoreEchanges(page));
    isBusy.current = false;
    setIsLoading(false);
  };
  return { isLoading, loadPage };
}
