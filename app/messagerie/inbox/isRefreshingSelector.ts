import type { RootState } from '@/shell/store/RootState';

/** The list is loaded again; when it only grows, its foot says so. */
export const isRefreshingSelector = ({ messagerie }: RootState): boolean =>
  messagerie.isConversationsFetching && !messagerie.loadingMore;
