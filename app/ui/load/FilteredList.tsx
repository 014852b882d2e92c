import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { InputComponent } from '../fields/InputComponent';
import { OfflineComponent } from '../frame/OfflineComponent';
import { List, type ListProps } from '../list/List';
import { fill } from '../styles/shared';
import type { Load } from './useLoad';

interface FilteredListProps<Item> extends Pick<ListProps<Item>, 'items' | 'getKey' | 'renderItem' | 'texts'> {
  load: Load;
  /** The title of the text field. */
  title: string;
  isMatch: (item: Item, text: string) => boolean;
}

/**
 * A loaded list under a text field that filters it. The text stays in this component, so that typing
 * doesn't draw the caller again.
 */
export function FilteredList<Item>({ load, title, isMatch, items, ...list }: FilteredListProps<Item>) {
  const [text, setText] = useState('');
  if (load.isOffline) return <OfflineComponent />;

  return (
    <View style={fill}>
      <InputComponent title={title} leftIcon="search" kind="name" value={text} onChange={setText} />
      <List
        {...list}
        items={items.filter((item) => isMatch(item, text))}
        status={load.status}
        onRefresh={load.reload}
        contentContainerStyle={styles.clearOfButton}
      />
    </View>
  );
}

// Keeps the last row clear of a floating "+" button.
const styles = StyleSheet.create({ clearOfButton: { paddingBottom: 90 } });
