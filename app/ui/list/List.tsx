import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type Ref, startTransition, useState } from 'react';
import { View } from 'react-native';

import { Fallback } from '../frame/Fallback';
import { RetryNotice } from '../load/RetryNotice';
import { fill } from '../styles/shared';
import { Cell } from './Cell';
import { ListState, type ListStatus, type ListTexts, TEXTS } from './ListState';
import { RefreshButton } from './RefreshButton';

export type ListHandle<Item> = FlashListRef<Item>;

type Handed<Item> = Pick<
  FlashListProps<Item>,
  | 'contentContainerStyle'
  | 'initialScrollIndex'
  | 'onLayout'
  | 'onLoad'
  | 'onScroll'
  | 'onScrollBeginDrag'
  | 'onContentSizeChange'
>;

export interface ListProps<Item> extends Handed<Item> {
  ref?: Ref<ListHandle<Item>>;
  /** The items from top to bottom, titles of sections included. Give ids where a row can read its own record. */
  items: readonly Item[];
  /** Gives an item's key; needed where the item is more than its id. */
  getKey?: (item: Item, index: number) => string;
  /** Tells apart items that are built differently, such as titles and rows: a row is reused for its own kind only. */
  getKind?: (item: Item) => string;
  renderItem: (item: Item, index: number) => ReactElement | null;
  /** Reuses a row that left the view for another item: only for rows without state of their own. */
  isRecycled?: boolean;
  /** The state of the last request. Items that are already there stay in any state. */
  status?: ListStatus;
  texts?: Partial<ListTexts>;
  /** Called by pulling the list down or, in a browser, by a button. */
  onRefresh?: () => void;
  /** Called by "Réessayer"; by default the same as `onRefresh`. */
  onRetry?: () => void;
  header?: ReactElement | null;
  footer?: ReactElement | null;
  /** Called when the view comes within half its height of the first item, or of the last. */
  onStartReached?: () => void;
  onEndReached?: () => void;
  /** Whether the last page wasn't full, so that hardly any items follow: `onEndReached` then waits until somebody scrolls. */
  isShort?: boolean;
  /** Opens the list at its last item, and keeps the visible part in place when items are added above. */
  startsAtBottom?: boolean;
}

/**
 * FlashList draws the first rows in batches until the view is full, with one render for each batch. By default a batch
 * has only two rows.
 */
const BATCHES = { initialDrawBatchSize: 10 };
const FROM_TOP = { disabled: true };
const FROM_BOTTOM = { startRenderingFromBottom: true };
/** How far around the view rows are drawn ahead, in points. */
const AHEAD = 250;

/** The keys of the items. A repeated one gets a number: FlashList draws only the last of several items with one key. */
function getKeys<Item>(items: readonly Item[], getKey: (item: Item, index: number) => string): string[] {
  const counts = new Map<string, number>();
  return items.map((item, index) => {
    const key = getKey(item, index);
    const count = counts.get(key) ?? 0;
    counts.set(key, count + 1);
    return count > 0 ? `${key} (${count})` : key;
  });
}

/**
 * For a list that starts at its bottom: FlashList draws the last row alone, and the others only after a frame. A new
 * distance makes it draw those in view before that frame. The rows around them follow it.
 */
function useFilledView({ onLoad }: Pick<FlashListProps<unknown>, 'onLoad'>) {
  const [drawDistance, setDrawDistance] = useState(0);
  return {
    drawDistance,
    onCommitLayoutEffect: () => {
      if (drawDistance === 0) setDrawDistance(1);
    },
    onLoad: (load: { elapsedTimeInMs: number }) => {
      onLoad?.(load);
      startTransition(() => setDrawDistance(AHEAD));
    },
  };
}

type End = Pick<ListProps<unknown>, 'items' | 'isShort' | 'onEndReached' | 'onScroll'>;

/** Gives the list's callbacks, of which `onEndReached` is missing while a short list hasn't been scrolled. */
function useEnd({ items, isShort, onEndReached, onScroll }: End) {
  const [isScrolled, setIsScrolled] = useState(false);
  if (isScrolled && items.length === 0) setIsScrolled(false);
  if (!isShort || isScrolled) return { onEndReached, onScroll };
  const watch: typeof onScroll = (event) => {
    onScroll?.(event);
    if (event.nativeEvent.contentOffset.y > 0) setIsScrolled(true);
  };
  return { onEndReached: undefined, onScroll: watch };
}

/** Every list of the app. It draws only the rows near the view, and says why when there are none. */
export function List<Item>(props: ListProps<Item>) {
  const { items, getKey = String, getKind, renderItem, isRecycled, startsAtBottom, isShort, ...rest } = props;
  const { status = 'ready', texts, onRefresh, onRetry = onRefresh, header, footer, ...handed } = rest;
  const filledView = useFilledView(handed);
  const end = useEnd({ items, isShort, ...handed });
  const keys = getKeys(items, getKey);
  const isRefreshing = status === 'loading' && items.length > 0;

  return (
    <View style={fill}>
      {status === 'failed' && items.length > 0 && (
        <RetryNotice text={texts?.failed ?? TEXTS.failed} onRetry={onRetry} />
      )}
      <FlashList
        {...handed}
        {...end}
        {...(startsAtBottom && filledView)}
        data={items}
        keyExtractor={(_, index) => keys[index]}
        getItemType={getKind}
        renderItem={({ item, index }) => (
          <Fallback key={isRecycled ? undefined : getKey(item, index)} record={item}>
            <Row item={item} index={index} renderItem={renderItem} />
          </Fallback>
        )}
        maintainVisibleContentPosition={startsAtBottom ? FROM_BOTTOM : FROM_TOP}
        onStartReachedThreshold={0.5}
        onEndReachedThreshold={0.5}
        refreshing={isRefreshing}
        onRefresh={onRefresh && (() => onRefresh())}
        ListHeaderComponent={
          <>
            {onRefresh && <RefreshButton isRefreshing={isRefreshing} onPress={onRefresh} />}
            {header}
          </>
        }
        CellRendererComponent={Cell}
        overrideProps={BATCHES}
        ListEmptyComponent={<ListState status={status} texts={texts} onRetry={onRetry} />}
        ListFooterComponent={footer}
        keyboardShouldPersistTaps="handled"
      />
    </View>
  );
}

/** A component, so that an error in `renderItem` is caught by the `Fallback` around the row. */
function Row<Item>({ item, index, renderItem }: { item: Item; index: number } & Pick<ListProps<Item>, 'renderItem'>) {
  return renderItem(item, index);
}
