import { useEffect, useImperativeHandle, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';

import type { ThreadListProps } from './ThreadListProps';

const TRIES = 10;
const PAUSE = 30;

/** A list that begins at the bottom, and stays where it is when something joins in. */
export function ThreadList({ ref, ids, isTopDown, renderItem, onMove, onTouch, onEndReached }: ThreadListProps) {
  const list = useRef<FlatList<string>>(null);
  const jump = useRef({ triesLeft: 0, viewPosition: 0 });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const jumpTo = (index: number) => {
    list.current?.scrollToIndex({ index, viewPosition: jump.current.viewPosition, animated: false });
  };
  useImperativeHandle(ref, () => ({
    scrollToNewest: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
    scrollTo(id, place) {
      clearTimeout(timer.current);
      jump.current = { triesLeft: TRIES, viewPosition: place === 'middle' ? 0.5 : 0 };
      jumpTo(ids.indexOf(id));
    },
  }));

  return (
    <FlatList
      ref={list}
      inverted={!isTopDown}
      data={ids}
      keyExtractor={(id) => id}
      renderItem={({ item }) => renderItem(item)}
      initialNumToRender={12}
      windowSize={9}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.5}
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 50 }}
      scrollEventThrottle={32}
      onScrollBeginDrag={onTouch}
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
        onMove(contentOffset.y, layoutMeasurement.height)
      }
      onScrollToIndexFailed={({ index, averageItemLength }) => {
        if (jump.current.triesLeft === 0) return;
        jump.current.triesLeft -= 1;
        // The row isn't laid out yet: go near it and try again.
        list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false });
        timer.current = setTimeout(() => jumpTo(index), PAUSE);
      }}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({ content: { paddingVertical: 8 } });
