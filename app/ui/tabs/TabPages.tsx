import type { ComponentType, ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { TabView } from 'react-native-tab-view';

import { Reachable } from '../frame/Reachable';
import type { TabBarProps } from './PopinTabBar';

interface TabPagesProps<Tab> {
  tabs: readonly Tab[];
  index: number;
  /** A press on the bar, or a swipe. */
  onIndexChange: (index: number) => void;
  /** `PopinTabBar`, or another bar above the pages. Without one the screen draws its own. */
  TabBar?: ComponentType<TabBarProps<Tab>>;
  /** A page is drawn when it first comes into view, and then stays. */
  renderPage: (tab: Tab) => ReactNode;
}

/** Pages side by side, of which one is shown. */
export function TabPages<Tab extends { key: string }>(props: TabPagesProps<Tab>) {
  const { tabs, index, onIndexChange, TabBar, renderPage } = props;
  const { width } = useWindowDimensions();

  return (
    <TabView
      lazy
      // Left to itself it closes the keyboard as soon as it is drawn, under somebody who types in a field above it.
      keyboardDismissMode="on-drag"
      navigationState={{ index, routes: tabs.map((tab) => ({ key: tab.key, tab })) }}
      onIndexChange={onIndexChange}
      initialLayout={{ width }}
      renderTabBar={() => TabBar && <TabBar tabs={tabs} activeTab={index} goToPage={onIndexChange} />}
      renderScene={({ route }) => <Reachable when={route.key === tabs[index]?.key}>{renderPage(route.tab)}</Reachable>}
    />
  );
}
