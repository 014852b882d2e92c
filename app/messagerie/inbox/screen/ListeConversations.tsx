import { useEffect, useState } from 'react';
import { FlashList } from '@shopify/flash-list';
import { FlatList, type StyleProp, View, type ViewStyle } from 'react-native';

import { getAppConfig } from '../../../core/config/appConfig';
import { useCommonDispatch, useCommonSelector } from '../../../core/store/hooks';
import { appState } from '../../../platform/appState';
import { fill } from '../../../ui/styles/shared';
import { loadConversations } from '../inboxActions';
import { conversationKeysSelector } from '../messagerieSelectors';
import { ApercuConversation } from '../rows/ApercuConversation';
import { RowMenu } from '../rows/RowMenu';
import { rowSettingsSelector } from '../rows/rowSettings';
import { createSwipe } from '../rows/swipe';
import { SwipeArea } from '../rows/SwipeArea';
import { ListFooter } from './ListFooter';
import { ListNotice } from './ListNotice';
import { ListState } from './ListState';
import { loadMore } from './loadMore';
import { RefreshButton } from './RefreshButton';

const HASH = (globalThis as any).location?.hash ?? '';
const List: any = FlatList;
const EXTRA: any = HASH.includes('win') ? { windowSize: Number(/win(\d+)/.exec(HASH)![1]) } : {};
const { labels } = getAppConfig();

interface ListeConversationsProps {
  style?: StyleProp<ViewStyle>;
  /** Rows show their last activity; otherwise when they were read. */
  triDateDerniereActivite?: boolean;
  /** While set, nothing is loaded from here. */
  isFetching?: boolean;
}

export function ListeConversations(props: ListeConversationsProps) {
  const { style, triDateDerniereActivite = false, isFetching = false } = props;
  const dispatch = useCommonDispatch();
  const keys = useCommonSelector(conversationKeysSelector);
  const settings = useCommonSelector(rowSettingsSelector);
  const canAccessRSP = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.canAccessRSP);
  const isWithoutMss = useCommonSelector(
    ({ messagerie, userConnectionInfos }) =>
      messagerie.selectedBoite.menu === 'MSS' && !userConnectionInfos.emailMssPsIdentifie,
  );
  const isRefreshing = useCommonSelector(
    ({ messagerie }) => messagerie.isConversationsFetching && !messagerie.loadingMore,
  );
  const [swipe] = useState(createSwipe);
  const [held, setHeld] = useState<string | null>(null);
  useFirstRows();

  const reload = () => {
    if (!isFetching) void dispatch(loadConversations());
  };
  useEffect(
    () =>
      appState.addListener((state) => {
        if (state === 'active' && !isFetching) void dispatch(loadConversations());
      }),
    [dispatch, isFetching],
  );

  if (!canAccessRSP) {
    return <ListNotice text=" L'utilisateur ne vous a pas donné accès à sa messagerie instantanée. " />;
  }
  if (isWithoutMss) return <ListNotice title={` ${labels.mssPopupTitle}`} text={` ${labels.mssPopupMessage}`} />;
  return (
    <View style={[fill, style]}>
      <SwipeArea swipe={swipe}>
        <List
          {...EXTRA}
          data={keys}
          keyExtractor={(key: any) => key}
          renderItem={({ item }: any) => (
            <ApercuConversation
              conversationKey={item}
              triDateDerniereActivite={triDateDerniereActivite}
              settings={settings}
              swipe={swipe}
              onHold={setHeld}
            />
          )}
          overrideProps={{ initialDrawBatchSize: 10 }}
          initialNumToRender={10}
          onRefresh={reload}
          refreshing={isRefreshing}
          onEndReached={isFetching ? undefined : () => dispatch(loadMore())}
          onEndReachedThreshold={0.5}
          ListHeaderComponent={<RefreshButton isRefreshing={isRefreshing} onPress={reload} />}
          ListEmptyComponent={<ListState onRetry={reload} />}
          ListFooterComponent={ListFooter}
        />
      </SwipeArea>
      {held && <RowMenu conversationKey={held} onClose={() => setHeld(null)} />}
    </View>
  );
}

/** A box that nobody has asked for yet asks for itself. */
function useFirstRows(): void {
  const dispatch = useCommonDispatch();
  const isMissing = useCommonSelector(
    ({ messagerie }) =>
      !messagerie.conversations && !messagerie.isConversationsFetching && !messagerie.hasConversationsFailed,
  );
  useEffect(() => {
    if (isMissing) void dispatch(loadConversations());
  }, [dispatch, isMissing]);
}
