import { FlatList, RefreshControl, type RefreshControlProps } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { loadConversations } from '../boites/inboxActions';
import { isRefreshingSelector } from './isRefreshingSelector';
import { ListFooter } from './ListFooter';
import { ListState } from './ListState';
import { type RowListProps, ROWS_ON_A_PHONE } from './RowListProps';

export function RowList({ keys, renderItem, onEndReached }: RowListProps) {
  return (
    <FlatList
      data={keys}
      keyExtractor={(key) => key}
      renderItem={({ item }) => renderItem(item)}
      initialNumToRender={ROWS_ON_A_PHONE}
      windowSize={9}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.5}
      refreshControl={<PullToRefresh />}
      ListEmptyComponent={ListState}
      ListFooterComponent={ListFooter}
    />
  );
}

/** The list hands in the rest. */
function PullToRefresh(props: Partial<RefreshControlProps>) {
  const dispatch = useCommonDispatch();
  const isRefreshing = useCommonSelector(isRefreshingSelector);
  return <RefreshControl {...props} refreshing={isRefreshing} onRefresh={() => void dispatch(loadConversations())} />;
}
