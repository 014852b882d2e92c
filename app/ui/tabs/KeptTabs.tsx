import { type ReactNode, use, useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Fallback } from '../frame/Fallback';
import { ListState } from '../list/ListState';
import { QuietLoads } from '../load/useLoad';
import { IsHidden } from '../spoken/IsHidden';
import { fill } from '../styles/shared';
import { type Tab, TabMenuComponent } from './TabMenuComponent';

interface KeptTab extends Tab {
  content: ReactNode;
  /** Mounts the content but shows no tab for it; its loads show no toast. */
  isWithheld?: boolean;
}

interface KeptTabsProps {
  tabs: readonly KeptTab[];
  /**
   * The selected tab, for a caller that also selects tabs. It is a name, because tabs come and go; an
   * unknown one means the first tab.
   */
  selected?: string;
  onSelect?: (name: string) => void;
}

/** A tab bar with its contents. Hidden contents stay mounted: changing tabs loads nothing and loses nothing. */
export function KeptTabs({ tabs, selected, onSelect }: KeptTabsProps) {
  const [own, setOwn] = useState('');
  const offered = tabs.filter(({ isWithheld }) => !isWithheld);
  const names = offered.map(({ name }) => name);
  const index = Math.max(0, names.indexOf(selected ?? own));
  const select = onSelect ?? setOwn;
  // The visible content loads first; the others are mounted once it is drawn.
  const hasHiddenContents = useDeferredValue(true, false);
  const isHidden = use(IsHidden);

  return (
    <>
      {offered.length > 1 && <TabMenuComponent tabsList={offered} index={index} setIndex={(to) => select(names[to])} />}
      {tabs.map(({ name, content, isWithheld = false }) => (
        <View key={name} role="tabpanel" aria-label={name} style={name === names[index] ? fill : styles.hidden}>
          <IsHidden value={isHidden || name !== names[index]}>
            <QuietLoads value={isWithheld}>
              <Fallback fallback={<ListState status="failed" texts={{ failed: 'Une erreur est survenue' }} />}>
                {(hasHiddenContents || name === names[index]) && content}
              </Fallback>
            </QuietLoads>
          </IsHidden>
        </View>
      ))}
    </>
  );
}

// `display: none` also hides a content from screen readers.
const styles = StyleSheet.create({ hidden: { display: 'none' } });
