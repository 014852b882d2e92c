import { RefreshControl, type RefreshControlProps } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '../../../core/store/hooks';
import { loadConversations } from '../inboxActions';
import { isRefreshingSelector } from './isRefreshingSelector';

/** The list hands in the rest. */
function PullToRefresh(props: Partial<RefreshControlProps>) {
  const dispatch = useCommonDispatch();
  const isRefreshing = useCommonSelector(isRefreshingSelector);
  return <RefreshControl {...props} refreshing={isRefreshing} onRefresh={() => void dispatch(loadConversations())} />;
}

export const refreshControl = <PullToRefresh />;
export const refreshHeader = null;
