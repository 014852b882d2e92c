import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { store } from '@/core/store/storeReference';
import type { RootState } from '@/shell/store/RootState';
import type { ListHandle } from '@/ui/list/List';
import { setAtNewest } from '../boites/messagerieSlice';
import { PROVISIONAL } from '../boites/conversation.rules';
import { readUnseen, showNewest } from '../conversation/loadConversation';
import { getDistanceToBottom, hasScrolledUp, isAtBottom, type Viewport } from './scroll.rules';
import type { LoadPage } from './useThreadPages';

/** Beyond this distance from the newest message, a button leads back to it. */
const FAR = 800;
const PAUSE = 300;

const isAtNewestSelector = ({ messagerie }: RootState) => messagerie.isAtNewest;
/** Whether the view stays at the newest message: until the reader scrolls up. */
const isFollowing = () => isAtNewestSelector(store.getState());

/** Controls the scrolling of a thread. `ids` lists its entries from the oldest to the newest. */
export function useThreadScroll(ids: string[], loadPage: LoadPage) {
  const dispatch = useCommonDispatch();
  const list = useRef<ListHandle<string>>(null);
  const hasNewestPage = useCommonSelector(({ messagerie }) => messagerie.pageIndexEchangeLoaded.includes(0));
  const hasNews = useCommonSelector(({ messagerie }) => messagerie.newEchangeReceived > 0);
  const isAtNewest = useCommonSelector(isAtNewestSelector);
  const isSynthese = useCommonSelector(({ conversation }) => conversation.editionSynthese);

  // After a search, the thread opens on the message that was found.
  const idSearched = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.idEchangeSearched);
  const found = ids.indexOf(`ech-${idSearched}`);

  const [isFar, setIsFar] = useState(false);
  const lastScroll = useRef<Viewport>({ offset: 0, contentHeight: 0, visibleHeight: 0 });
  /** True once the list has been laid out: before that, asking for its measures throws. */
  const isLoaded = useRef(false);

  const follow = () => {
    if (!isFollowing()) dispatch(setAtNewest(true));
  };
  const scrollToEnd = (animated: boolean) => list.current?.getNativeScrollRef()?.scrollToEnd({ animated });
  const keepToBottom = () => {
    if (isFollowing() && hasNewestPage) scrollToEnd(false);
  };

  // The reader comes to the newest message by himself, by the button or by a notification.
  const reachNewest = useEffectEvent(() => {
    if (isLoaded.current && hasNewestPage) scrollToEnd(true);
    void dispatch(readUnseen());
  });
  useEffect(() => {
    if (isAtNewest) reachNewest();
  }, [isAtNewest]);

  // When the user sends a message, the thread scrolls down to it.
  const isSending = ids.at(-1) === PROVISIONAL;
  useEffect(() => {
    if (isSending) void dispatch(showNewest());
  }, [dispatch, isSending]);

  // The list reports that an end was reached only once. If the new page is too short to move the view,
  // the next one is loaded here.
  const loadBeyondView = useEffectEvent(async () => {
    if (!isLoaded.current) return;
    const { startIndex, endIndex } = list.current?.computeVisibleIndices() ?? {};
    if (endIndex === ids.length - 1) await loadPage('newer');
    if (startIndex === 0) await loadPage('older');
  });
  useEffect(() => {
    const timer = setTimeout(() => void loadBeyondView(), PAUSE);
    return () => clearTimeout(timer);
  }, [ids]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const viewport = {
      offset: nativeEvent.contentOffset.y,
      contentHeight: nativeEvent.contentSize.height,
      visibleHeight: nativeEvent.layoutMeasurement.height,
    };
    if (isFollowing() && hasScrolledUp(lastScroll.current, viewport)) {
      setIsFar(false);
      dispatch(setAtNewest(false));
    }
    lastScroll.current = viewport;
    // While newer pages are missing, the view must not follow: the next page would move what somebody is reading.
    if (isAtBottom(viewport) && hasNewestPage) follow();
    else if (!isFollowing() && getDistanceToBottom(viewport) > FAR) setIsFar(true);
  };
  const onResize = () => {
    // A thread that is shorter than its view never scrolls: it counts as being at the bottom.
    const { current } = list;
    const isShort =
      current && isLoaded.current && current.getChildContainerDimensions().height <= current.getWindowSize().height;
    if (isShort && hasNewestPage) follow();
    keepToBottom();
  };
  const onLoad = () => {
    isLoaded.current = true;
    onResize();
  };

  // A synthesis is made of the messages that are shown: the newest page doesn't take their place meanwhile.
  const isAway = hasNewestPage ? !isAtNewest : !isSynthese;

  return {
    listProps: {
      ref: list,
      initialScrollIndex: found < 0 ? undefined : found,
      onLoad,
      onScroll,
      onLayout: onResize,
      onContentSizeChange: onResize,
    },
    hasButton: isAway && (isFar || hasNews),
    scrollToNewest: () => void dispatch(showNewest()),
  };
}
