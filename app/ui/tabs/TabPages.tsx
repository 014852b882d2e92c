import type { ComponentType, ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { TabView } from 'react-native-tab-view';

import { Reachable } from '../frame/Reachable';
import type { TabBarProps } from './PopinTabBar';

interface TabPagesProps<Tab> {
  tabs: readonly Tab[];
  index: number;
  /** Called when a page is chosen on the bar or by a swipe. */
  onIndexChange: (index: number) => void;
  /** The bar above the pages, such as `PopinTabBar`. Without it the caller draws a bar of its own. */
  TabBar?: ComponentType<TabBarProps<Tab>>;
  /** Draws a page when it first comes into view; it then stays mounted. */
  renderPage: (tab: Tab) => ReactNode;
}

/** Pages side by side, one of them visible. */
export function TabPages<Tab extends { key: string }>(props: TabPagesProps<Tab>) {
  const { tabs, index, onIndexChange, TabBar, renderPage } = props;
  const { width } = useWindowDimensions();

  return (
    <TabView
      lazy
      // By default the library closes the keyboard when it is first drawn, even under somebody who types above it.
      keyboardDismissMode="on-drag"
      navigationState={{ index, routes: tabs.map((tab) => ({ key: tab.key, tab })) }}
      onIndexChange={onIndexChange}
      initialLayout={{ width }}
      renderTabBar={() => TabBar && <TabBar tabs={tabs} activeTab={index} goToPage={onIndexChange} />}
      renderScene={({ route }) => <Reachable when={route.key === tabs[index]?.key}>{renderPage(route.tab)}</Reachable>}
    />
  );
}
