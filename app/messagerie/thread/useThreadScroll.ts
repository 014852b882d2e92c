import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { ListHandle } from '@/ui/list/List';
import { setNewEchangeReceived } from '../boites/messagerieSlice';
import { PROVISIONAL } from '../boites/conversation.rules';
import { getDistanceToBottom, hasScrolledUp, isAtBottom, type Viewport } from './scroll.rules';
import type { LoadPage } from './usePages';

/** Beyond this distance from the newest message, a button leads back to it. */
const FAR = 800;
const PAUSE = 300;

/** Controls the scrolling of a thread. `ids` lists its entries from the oldest to the newest. */
export function useThreadScroll(ids: string[], loadPage: LoadPage) {
  const dispatch = useCommonDispatch();
  const list = useRef<ListHandle<string>>(null);
  const hasNewestPage = useCommonSelector(({ messagerie }) => messagerie.pageIndexEchangeLoaded.includes(0));
  const hasNews = useCommonSelector(({ messagerie }) => messagerie.newEchangeReceived > 0);

  // After a search, the thread opens on the message that was found.
  const idSearched = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.idEchangeSearched);
  const found = ids.indexOf(`ech-${idSearched}`);

  const [place, setPlace] = useState<'bottom' | 'near' | 'far'>(found < 0 ? 'bottom' : 'near');
  /** True while the view stays at the newest message: until the reader scrolls up. */
  const isFollowing = useRef(found < 0);
  const lastScroll = useRef<Viewport>({ offset: 0, contentHeight: 0, visibleHeight: 0 });
  /** True once the list has been laid out: before that, asking for its measures throws. */
  const isLoaded = useRef(false);

  const follow = () => {
    isFollowing.current = true;
    setPlace('bottom');
  };
  const keepToBottom = () => {
    if (isFollowing.current) list.current?.getNativeScrollRef()?.scrollToEnd({ animated: false });
  };
  const scrollToNewest = () => {
    isFollowing.current = true;
    list.current?.getNativeScrollRef()?.scrollToEnd({ animated: true });
    dispatch(setNewEchangeReceived(0));
  };

  // When the user sends a message, the thread scrolls down to it.
  const isSending = ids.at(-1) === PROVISIONAL;
  const showOwnMessage = useEffectEvent(() => {
    isFollowing.current = true;
    keepToBottom();
  });
  useEffect(() => {
    if (isSending) showOwnMessage();
  }, [isSending]);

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
    if (isFollowing.current && hasScrolledUp(lastScroll.current, viewport)) {
      isFollowing.current = false;
      setPlace('near');
      // From now on the button counts new messages.
      dispatch(setNewEchangeReceived(0));
    }
    lastScroll.current = viewport;
    // While newer pages are missing, the view must not follow: the next page would move what somebody is reading.
    if (isAtBottom(viewport) && hasNewestPage) follow();
    else if (!isFollowing.current && getDistanceToBottom(viewport) > FAR) setPlace('far');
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

  return {
    listProps: {
      ref: list,
      initialScrollIndex: found < 0 ? undefined : found,
      onLoad,
      onScroll,
      onLayout: onResize,
      onContentSizeChange: onResize,
    },
    hasButton: place === 'far' || (place === 'near' && hasNews),
    scrollToNewest,
  };
}
