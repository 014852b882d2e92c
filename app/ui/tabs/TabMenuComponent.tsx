import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Choice } from '../checkbox/Choice';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { middle, row, TOUCH_SIZE, WHITE } from '../styles/shared';
import { width } from '../styles/windowSize';

export interface Tab {
  /** Unique in its bar. */
  name: string;
  icon?: GlyphName;
  quantity?: number | null;
}

interface TabMenuProps {
  tabsList?: readonly Tab[] | null;
  index: number;
  setIndex: (index: number) => void;
}

export function TabMenuComponent({ tabsList, index, setIndex }: TabMenuProps) {
  const bar = useRef<ScrollView>(null);
  if (!tabsList) return <Text>Une erreur est survenue</Text>;

  const isSpread = tabsList.length < Math.floor(width / 60);
  // The chosen tab widens by its name: only then is there room to scroll to it.
  const showActive = () => bar.current?.scrollTo({ x: Math.max(0, (index - 1) * 50), animated: true });

  return (
    <ScrollView
      ref={bar}
      horizontal
      role="tablist"
      persistentScrollbar
      onContentSizeChange={showActive}
      style={styles.bar}
      contentContainerStyle={[styles.content, isSpread && styles.spread]}
    >
      {tabsList.map((tab, position) => (
        <TabButton
          key={tab.name}
          tab={tab}
          isActive={tab.name === tabsList[index]?.name}
          onPress={() => setIndex(position)}
        />
      ))}
    </ScrollView>
  );
}

function TabButton({ tab, isActive, onPress }: { tab: Tab; isActive: boolean; onPress: () => void }) {
  const { name, icon, quantity } = tab;
  const color = COLORS.PRIMARY_DARKER4_COLOR;
  return (
    <Choice
      role="tab"
      label={quantity ? `${name}, ${quantity}` : name}
      isOn={isActive}
      onPress={onPress}
      style={[styles.tab, isActive && styles.active]}
    >
      {icon && <Glyph name={icon} solid size={20} color={color} />}
      {(isActive || !icon) && <Text style={styles.name}>{name}</Text>}
      {!isActive && quantity ? (
        <View style={styles.badge}>
          <Text style={styles.quantity}>{quantity}</Text>
        </View>
      ) : null}
    </Choice>
  );
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, height: 60, backgroundColor: `${COLORS.PRIMARY_COLOR}33` },
  content: { alignItems: 'center', paddingHorizontal: 6 },
  spread: { flexGrow: 1, justifyContent: 'space-evenly' },
  tab: {
    ...row,
    ...middle,
    minWidth: TOUCH_SIZE,
    minHeight: TOUCH_SIZE,
    marginVertical: 8,
    marginHorizontal: 2,
    padding: 10,
  },
  active: { borderRadius: 8, backgroundColor: WHITE },
  name: { marginLeft: 8, fontWeight: '600', color: COLORS.PRIMARY_DARKER4_COLOR },
  badge: {
    ...middle,
    position: 'absolute',
    right: 5,
    bottom: 0,
    minWidth: 18,
    height: 18,
    padding: 3,
    borderRadius: 10,
    backgroundColor: COLORS.PRIMARY_COLOR,
  },
  quantity: { fontSize: 12, color: WHITE },
});
