import { StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Choice } from '../checkbox/Choice';
import { ACCENT_COLOR } from '../styles/appStyles';
import { BORDER_GREY, fill, middle, row } from '../styles/shared';
import { IconTabBar, type TabIconName } from './IconTabBar';

export interface IconTab {
  key: TabIconName;
  /** The tab's name for screen readers: the bar shows only its icon. */
  label: string;
}

export interface TabBarProps<Tab> {
  tabs: readonly Tab[];
  activeTab: number;
  goToPage: (index: number) => void;
}

export function PopinTabBar({ tabs, activeTab, goToPage }: TabBarProps<IconTab>) {
  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map(({ key, label }, index) => (
        <Choice
          key={key}
          role="tab"
          label={label}
          isOn={index === activeTab}
          onPress={() => goToPage(index)}
          style={[styles.cell, index === activeTab && styles.active]}
        >
          <IconTabBar name={key} fill={index === activeTab ? ACCENT_COLOR : '#6b6b6b'} />
        </Choice>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...row, height: 50, borderBottomWidth: 1, borderBottomColor: BORDER_GREY },
  cell: { ...fill, ...middle, borderBottomWidth: 3.5, borderBottomColor: 'transparent' },
  active: { borderBottomColor: COLORS.PRIMARY_COLOR },
});
