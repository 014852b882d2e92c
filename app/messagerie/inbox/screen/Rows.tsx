import { FlatList } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '../../../core/store/hooks';
import { conversationKeysSelector } from '../messagerieSelectors';
import { ApercuConversation } from '../rows/ApercuConversation';
import { rowSettingsSelector } from '../rows/rowSettings';
import type { Swipe } from '../rows/swipe';
import { contentStyle } from './contentStyle';
import { ListFooter } from './ListFooter';
import { ListState } from './ListState';
import { loadMore } from './loadMore';
import { refreshControl, refreshHeader } from './refresh';

/** Drawn first; the others follow at once. */
const ROWS_ON_A_PHONE = 8;

interface RowsProps {
  triDateDerniereActivite: boolean;
  swipe: Swipe;
  onHold: (conversationKey: string) => void;
}

/** Drawn again only when rows come, go or move; each row follows its own record. */
export function Rows(props: RowsProps) {
  const dispatch = useCommonDispatch();
  const keys = useCommonSelector(conversationKeysSelector);
  const settings = useCommonSelector(rowSettingsSelector);
  return (
    <FlatList
      data={keys}
      keyExtractor={(key) => key}
      renderItem={({ item }) => <ApercuConversation conversationKey={item} settings={settings} {...props} />}
      initialNumToRender={ROWS_ON_A_PHONE}
      windowSize={9}
      contentContainerStyle={contentStyle}
      onEndReached={() => dispatch(loadMore())}
      onEndReachedThreshold={0.5}
      refreshControl={refreshControl}
      ListHeaderComponent={refreshHeader}
      ListEmptyComponent={ListState}
      ListFooterComponent={ListFooter}
    />
  );
}
