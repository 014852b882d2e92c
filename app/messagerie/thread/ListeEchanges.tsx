import { useEffect } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { isSameId } from '@/core/ids';
import { appState } from '@/platform/appState';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';
import { fill, middle } from '@/ui/styles/shared';
import { LOCAL } from '../boites/conversation.rules';
import { EchangeBulle } from './bubbles/EchangeBulle';
import { Evenement } from './bubbles/Evenement';
import { MenuEchange } from './bubbles/MenuEchange';
import { isStandBySelector, loadCurrentConversationDetail } from '../conversation/loadConversation';
import { entryIdsSelector } from '../conversation/threadSelectors';
import { ScrollDownButton } from './ScrollDownButton';
import { ThreadFailure } from './ThreadFailure';
import { ThreadList } from './ThreadList';
import { usePages } from './usePages';
import { useThreadScroll } from './useThreadScroll';

interface ListeEchangesProps {
  style?: StyleProp<ViewStyle>;
}

/** The messages and events of the open conversation, the newest at the bottom. */
export function ListeEchanges({ style }: ListeEchangesProps) {
  const dispatch = useCommonDispatch();
  const isOpen = useCommonSelector(({ messagerie }) => messagerie.selectedConversation !== null);
  const hasFailed = useCommonSelector(isStandBySelector);

  useEffect(
    () =>
      appState.addListener((state) => {
        if (state === 'active') void dispatch(loadCurrentConversationDetail());
      }),
    [dispatch],
  );

  return (
    <View style={[fill, style]}>
      {!isOpen && (
        <View style={styles.loader}>
          <ActivityIndicator size="large" color={ACCENT_COLOR} />
        </View>
      )}
      {isOpen && (hasFailed ? <ThreadFailure /> : <Thread />)}
    </View>
  );
}

const renderItem = (id: string) => (id.startsWith('evt-') ? <Evenement id={id} /> : <EchangeBulle id={id} />);

function Thread() {
  const ids = useCommonSelector(entryIdsSelector);
  const menuOpened = useCommonSelector(({ conversation }) => conversation.menuOpened);
  // A request that isn't sent yet begins with what the expert asks to know.
  const isTopDown = useCommonSelector(({ messagerie }) =>
    isSameId(messagerie.selectedConversation?.idConversation, LOCAL),
  );
  const { isLoading, loadPage } = usePages();
  const { list, isAtBottom, onMove, onTouch, scrollToNewest } = useThreadScroll(ids, loadPage);

  return (
    <>
      {isLoading && <ActivityIndicator color={ACCENT_COLOR} />}
      <ThreadList
        ref={list}
        ids={ids}
        isTopDown={isTopDown}
        renderItem={renderItem}
        onMove={onMove}
        onTouch={onTouch}
        onEndReached={() => void loadPage('older')}
      />
      {!isAtBottom && <ScrollDownButton onPress={scrollToNewest} />}
      {menuOpened && <MenuEchange id={String(menuOpened)} />}
    </>
  );
}

const styles = StyleSheet.create({
  loader: { ...fill, ...middle },
});
