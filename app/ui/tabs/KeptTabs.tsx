import { type ReactNode, useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Fallback } from '../frame/Fallback';
import { ListState } from '../list/ListState';
import { QuietLoads } from '../load/useLoad';
import { fill } from '../styles/shared';
import { type Tab, TabMenuComponent } from './TabMenuComponent';

interface KeptTab extends Tab {
  content: ReactNode;
  /** Mounted like the others, but absent from the bar; its loads raise no toast. */
  isWithheld?: boolean;
}

interface KeptTabsProps {
  tabs: readonly KeptTab[];
  /** For a caller that chooses too. By name, as tabs come and go; an unknown name stands for the first. */
  selected?: string;
  onSelect?: (name: string) => void;
}

/** A tab bar and every content. Hidden contents stay mounted: changing tab loads nothing and loses nothing. */
export function KeptTabs({ tabs, selected, onSelect }: KeptTabsProps) {
  const [own, setOwn] = useState('');
  const offered = tabs.filter(({ isWithheld }) => !isWithheld);
  const names = offered.map(({ name }) => name);
  const index = Math.max(0, names.indexOf(selected ?? own));
  const select = onSelect ?? setOwn;
  // The content in front is read first; the others begin to load once it is drawn.
  const hasHiddenContents = useDeferredValue(true, false);

  return (
    <>
      {offered.length > 1 && <TabMenuComponent tabsList={offered} index={index} setIndex={(to) => select(names[to])} />}
      {tabs.map(({ name, content, isWithheld = false }) => (
        <View key={name} role="tabpanel" aria-label={name} style={name === names[index] ? fill : styles.hidden}>
          <QuietLoads value={isWithheld}>
            <Fallback fallback={<ListState status="failed" texts={{ failed: 'Une erreur est survenue' }} />}>
              {(hasHiddenContents || name === names[index]) && content}
            </Fallback>
          </QuietLoads>
        </View>
      ))}
    </>
  );
}

// What is not displayed is hidden from screen readers too.
const styles = StyleSheet.create({ hidden: { display: 'none' } });
