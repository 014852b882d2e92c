import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { setNewEchangeReceived } from '../boites/messagerieSlice';
import type { ThreadListHandle } from './ThreadListProps';
import type { LoadPage } from './usePages';

/** Further away than this from the newest message, a button leads back to it. */
const FAR = 800;
const TOUCHING = 50;
const PAUSE = 300;

/** Follows and moves the view of a thread. */
export function useThreadScroll(ids: string[], loadPage: LoadPage) {
  const dispatch = useCommonDispatch();
  const list = useRef<ThreadListHandle>(null);
  const [isAtBottom, setIsAtBottom] = useState(true);
  const distance = useRef(0);
  const hasScrolled = useRef(false);

  // A search opens on what it found, also when more messages join in.
  const idSearched = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.idEchangeSearched);
  useEffect(() => {
    const id = `ech-${idSearched}`;
    if (ids.includes(id) && !hasScrolled.current) list.current?.scrollTo(id, 'middle');
  }, [ids, idSearched]);

  // A newer page comes below what is being read.
  const newestPage = useCommonSelector(({ messagerie }) => Math.min(...messagerie.pageIndexEchangeLoaded));
  const before = useRef({ newestPage, newest: ids[0] });
  useEffect(() => {
    const { newest, newestPage: pageBefore } = before.current;
    before.current = { newestPage, newest: ids[0] };
    const isBelow = newestPage < pageBefore && ids.indexOf(newest) > 0;
    if (isBelow && hasScrolled.current && distance.current < TOUCHING) list.current?.scrollTo(newest, 'bottom');
  }, [ids, newestPage]);

  // What was found may end its page: then nothing is left to scroll, and nothing would ask for more.
  const loadNewer = useEffectEvent(() => {
    if (distance.current < TOUCHING) void loadPage('newer');
  });
  useEffect(() => {
    const timer = setTimeout(() => loadNewer(), PAUSE);
    return () => clearTimeout(timer);
  }, [ids]);

  // One sees what one has just sent.
  const isSending = ids.length > 0 && !/^(ech|evt)-/.test(ids[0]);
  useEffect(() => {
    if (isSending) list.current?.scrollToNewest();
  }, [isSending]);

  const onTouch = () => {
    hasScrolled.current = true;
  };
  const onMove = (pixels: number, visibleHeight: number) => {
    distance.current = pixels;
    if (isAtBottom && pixels > FAR) {
      // From here on the button counts what comes.
      dispatch(setNewEchangeReceived(0));
      setIsAtBottom(false);
    }
    if (!isAtBottom && pixels < 1) setIsAtBottom(true);
    if (pixels < visibleHeight / 2) void loadPage('newer');
  };
  const scrollToNewest = () => {
    list.current?.scrollToNewest();
    dispatch(setNewEchangeReceived(0));
  };
  return { list, isAtBottom, onMove, onTouch, scrollToNewest };
}
