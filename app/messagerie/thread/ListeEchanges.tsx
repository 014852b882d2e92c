import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useCommonSelector } from '@/core/store/hooks';
import { isSameId } from '@/core/ids';
import { List } from '@/ui/list/List';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';
import { fill, middle } from '@/ui/styles/shared';
import { LOCAL } from '../boites/conversation.rules';
import { EchangeBulle } from './bubbles/EchangeBulle';
import { Evenement } from './bubbles/Evenement';
import { MenuEchange } from './bubbles/MenuEchange';
import { isStandBySelector } from '../conversation/loadConversation';
import { entryIdsSelector } from '../conversation/threadSelectors';
import { SPACE_BELOW } from './scroll.rules';
import { ScrollDownButton } from './ScrollDownButton';
import { SpokenArrival } from './SpokenArrival';
import { ThreadFailure } from './ThreadFailure';
import { useThreadPages } from './useThreadPages';
import { useThreadScroll } from './useThreadScroll';

interface ListeEchangesProps {
  style?: StyleProp<ViewStyle>;
}

/** The messages and events of the open conversation, the newest at the bottom. */
export function ListeEchanges({ style }: ListeEchangesProps) {
  const isOpen = useCommonSelector(({ messagerie }) => messagerie.selectedConversation !== null);
  const hasFailed = useCommonSelector(isStandBySelector);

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

const TEXTS = { empty: '' };

const renderItem = (id: string) => (id.startsWith('evt-') ? <Evenement id={id} /> : <EchangeBulle id={id} />);

function Thread() {
  const newestFirst = useCommonSelector(entryIdsSelector);
  const menuOpened = useCommonSelector(({ conversation }) => conversation.menuOpened);
  // A request that hasn't been sent yet starts at the top, with what the expert wants to know.
  const idConversation = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.idConversation);
  const isTopDown = isSameId(idConversation, LOCAL);

  return (
    <>
      {isTopDown ? (
        <List items={newestFirst} renderItem={renderItem} texts={TEXTS} contentContainerStyle={styles.content} />
      ) : (
        <BottomUp ids={[...newestFirst].reverse()} />
      )}
      <SpokenArrival key={idConversation} />
      {menuOpened && <MenuEchange id={String(menuOpened)} />}
    </>
  );
}

function BottomUp({ ids }: { ids: string[] }) {
  const { isLoading, loadPage } = useThreadPages();
  const { listProps, hasButton, scrollToNewest } = useThreadScroll(ids, loadPage);

  return (
    <>
      <List
        {...listProps}
        startsAtBottom
        items={ids}
        renderItem={renderItem}
        texts={TEXTS}
        onStartReached={() => void loadPage('older')}
        onEndReached={() => void loadPage('newer')}
        contentContainerStyle={styles.content}
      />
      {isLoading && <ActivityIndicator color={ACCENT_COLOR} style={styles.pageLoader} />}
      {hasButton && <ScrollDownButton onPress={scrollToNewest} />}
    </>
  );
}

const styles = StyleSheet.create({
  loader: { ...fill, ...middle },
  content: { paddingBottom: SPACE_BELOW },
  // The loader lies over the messages: above them it would push down what somebody is reading.
  pageLoader: { position: 'absolute', top: 8, alignSelf: 'center' },
});
