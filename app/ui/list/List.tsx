import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import type { ReactElement, Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Fallback } from '../frame/Fallback';
import { RetryNotice } from '../load/RetryNotice';
import { fill, TEXT_GREY } from '../styles/shared';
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
  /** From top to bottom; ids where a row can read its own record. A section's title is an item like the others. */
  items: readonly Item[];
  /** Needed where an item is more than its id. */
  getKey?: (item: Item, index: number) => string;
  /** Tells titles from rows, or one build of row from another. */
  getKind?: (item: Item) => string;
  /** The title of a section stays at the top while its rows pass. */
  isSticky?: (item: Item) => boolean;
  renderItem: (item: Item, index: number) => ReactElement | null;
  /** A row that leaves the view is used again for another item: only for rows that keep no state of their own. */
  isRecycled?: boolean;
  /** Of the last request. Rows that are there stay, whatever it says. */
  status?: ListStatus;
  texts?: Partial<ListTexts>;
  /** A pull, or the button that stands for it in a browser. */
  onRefresh?: () => void;
  /** "Réessayer", where it differs from `onRefresh` or the list can't be pulled. */
  onRetry?: () => void;
  header?: ReactElement | null;
  footer?: ReactElement | null;
  /** The view comes within half its height of the first item, or of the last. */
  onStartReached?: () => void;
  onEndReached?: () => void;
  /** Opens on its last item, and keeps what is being read in place when items join above. */
  startsAtBottom?: boolean;
}

/** Rows are measured in batches until the view is full: by default two at a time, each with a drawing of its own. */
const BATCHES = { initialDrawBatchSize: 10 };
const FROM_TOP = { disabled: true };
const FROM_BOTTOM = { startRenderingFromBottom: true };

/** Every list of the app: it draws only what is near, and says why when it has nothing to show. */
export function List<Item>(props: ListProps<Item>) {
  const { items, getKey = String, getKind, isSticky, renderItem, isRecycled, startsAtBottom, ...rest } = props;
  const { status = 'ready', texts, onRefresh, onRetry = onRefresh, header, footer, ...handed } = rest;
  const isRefreshing = status === 'loading' && items.length > 0;

  return (
    <View style={fill}>
      {status === 'failed' && items.length > 0 && (
        <RetryNotice text={texts?.failed ?? TEXTS.failed} onRetry={onRetry} />
      )}
      <FlashList
        {...handed}
        data={items}
        keyExtractor={getKey}
        getItemType={getKind}
        stickyHeaderIndices={isSticky && items.flatMap((item, index) => (isSticky(item) ? index : []))}
        renderItem={({ item, index }) => (
          <Fallback key={isRecycled ? undefined : getKey(item, index)} record={item} fallback={<Unreadable />}>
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

/** A component of its own, so that a failure of `renderItem` stays inside the row's boundary. */
function Row<Item>({ item, index, renderItem }: { item: Item; index: number } & Pick<ListProps<Item>, 'renderItem'>) {
  return renderItem(item, index);
}

function Unreadable() {
  return <Text style={styles.unreadable}>Cet élément ne peut pas être affiché.</Text>;
}

const styles = StyleSheet.create({ unreadable: { padding: 16, fontStyle: 'italic', color: TEXT_GREY } });
