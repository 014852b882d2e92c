import { useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '../../../core/store/hooks';
import { setNewEchangeReceived } from '../../inbox/messagerieSlice';
import { createJumper } from './jumper';
import type { LoadPage } from './usePages';

/** Further away than this from the newest message, a button leads back to it. */
const FAR = 800;
const TOUCHING = 50;
const SETTLING = 300;

/** Follows and moves the view of a thread, whose offset 0 is the newest message. */
export function useThreadScroll(ids: string[], loadPage: LoadPage) {
  const dispatch = useCommonDispatch();
  const [jumper] = useState(createJumper);
  const [isAtBottom, setIsAtBottom] = useState(true);
  const offset = useRef(0);
  const hasScrolled = useRef(false);
  useEffect(() => jumper.stop, [jumper]);

  // A search opens on what it found, also when more messages join in.
  const idSearched = useCommonSelector(({ messagerie }) => messagerie.selectedConversation?.idEchangeSearched);
  useEffect(() => {
    const index = ids.indexOf(`ech-${idSearched}`);
    if (index >= 0 && !hasScrolled.current) jumper.jumpTo(index, 0.5);
  }, [ids, idSearched, jumper]);

  // A newer page comes below what is being read.
  const newestPage = useCommonSelector(({ messagerie }) => Math.min(...messagerie.pageIndexEchangeLoaded));
  const before = useRef({ newestPage, newest: ids[0] });
  useEffect(() => {
    const index = ids.indexOf(before.current.newest);
    const isNewer = newestPage < before.current.newestPage;
    before.current = { newestPage, newest: ids[0] };
    if (isNewer && index > 0 && hasScrolled.current && offset.current < TOUCHING) jumper.jumpTo(index, 0);
  }, [ids, newestPage, jumper]);

  // What was found may end its page: then nothing is left to scroll, and nothing would ask for more.
  useEffect(() => {
    const timer = setTimeout(() => {
      if (offset.current < TOUCHING) void loadPage('newer');
    }, SETTLING);
    return () => clearTimeout(timer);
  }, [ids, loadPage]);

  const scrollToNewest = () => {
    jumper.list.current?.scrollToOffset({ offset: 0, animated: true });
    dispatch(setNewEchangeReceived(0));
  };

  // One sees what one has just sent.
  const isSending = ids.length > 0 && !/^(ech|evt)-/.test(ids[0]);
  useEffect(() => {
    if (isSending) jumper.list.current?.scrollToOffset({ offset: 0, animated: true });
  }, [isSending, jumper]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement } = nativeEvent;
    offset.current = contentOffset.y;
    if (!jumper.isJumping()) hasScrolled.current = true;
    if (isAtBottom && contentOffset.y > FAR) {
      // From here on the button counts what comes.
      dispatch(setNewEchangeReceived(0));
      setIsAtBottom(false);
    }
    if (!isAtBottom && contentOffset.y < 1) setIsAtBottom(true);
    if (contentOffset.y < layoutMeasurement.height / 2) void loadPage('newer');
  };

  return { list: jumper.list, isAtBottom, onScroll, onScrollToIndexFailed: jumper.onFailure, scrollToNewest };
}
