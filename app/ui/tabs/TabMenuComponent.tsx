import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { Choice } from '../checkbox/Choice';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { middle, row, TOUCH_SIZE, WHITE } from '../styles/shared';
import { width } from '../styles/windowSize';

export interface Tab {
  /** Must differ for each tab of the bar. */
  name: string;
  icon?: GlyphName;
  quantity?: number | null;
}

interface TabMenuProps {
  tabsList?: readonly Tab[] | null;
  index: number;
  setIndex: (index: number) => void;
}

const HEIGHT = 60;
const MARGIN = 2;
/** The width of a tab that shows its icon only, with its margins. */
const TAB_WIDTH = TOUCH_SIZE + 2 * MARGIN;
const PADDING = 6;
/** If no more than this is out of sight, no part of a tab is hidden. The last point is for rounded positions. */
const EMPTY_END = PADDING + MARGIN + 1;

export function TabMenuComponent({ tabsList, index, setIndex }: TabMenuProps) {
  const bar = useRef<ScrollView>(null);
  const widths = useRef(new Map<string, number>());
  const [offset, setOffset] = useState(0);
  const [shownWidth, setShownWidth] = useState(0);
  const [fullWidth, setFullWidth] = useState(0);
  if (!tabsList) return <Text>Une erreur est survenue</Text>;

  const isSpread = tabsList.length < Math.floor(width / 60);
  const scrollTo = (x: number) => bar.current?.scrollTo({ x: Math.max(0, x), animated: true });
  /** Scrolls to a tab, and keeps the icon before it in sight. */
  const show = (position: number) => {
    const start = tabsList
      .slice(0, position)
      .reduce((sum, { name }) => sum + (widths.current.get(name) ?? 0) + 2 * MARGIN, 0);
    scrollTo(start - TAB_WIDTH);
  };
  const stride = shownWidth - 2 * TOUCH_SIZE;

  return (
    <View style={styles.frame}>
      <ScrollView
        ref={bar}
        horizontal
        role="tablist"
        persistentScrollbar
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.x)}
        onLayout={({ nativeEvent }) => {
          setShownWidth(nativeEvent.layout.width);
          show(index);
        }}
        onContentSizeChange={setFullWidth}
        style={styles.bar}
        contentContainerStyle={[styles.content, isSpread && styles.spread]}
      >
        {tabsList.map((tab, position) => (
          <TabButton
            key={tab.name}
            tab={tab}
            isActive={tab.name === tabsList[index]?.name}
            onPress={() => {
              setIndex(position);
              show(position);
            }}
            onWidth={(tabWidth) => {
              widths.current.set(tab.name, tabWidth);
              // A selected tab also shows its name and becomes wider: only then is there room to scroll to it.
              show(index);
            }}
          />
        ))}
      </ScrollView>
      {offset > EMPTY_END && <Arrow side="left" label="Onglets précédents" onPress={() => scrollTo(offset - stride)} />}
      {shownWidth > 0 && fullWidth - shownWidth - offset > EMPTY_END && (
        <Arrow side="right" label="Onglets suivants" onPress={() => scrollTo(offset + stride)} />
      )}
    </View>
  );
}

/** An arrow at the end of the bar, shown when there are more tabs on that side. */
function Arrow({ side, label, onPress }: { side: 'left' | 'right'; label: string; onPress: () => void }) {
  return (
    <View style={[styles.frame, styles.end, { [side]: 0 }]}>
      <Touchable label={label} onPress={onPress} style={styles.arrow}>
        <Glyph name={`chevron-${side}`} size={18} color={COLORS.PRIMARY_DARKER4_COLOR} />
      </Touchable>
    </View>
  );
}

interface TabButtonProps {
  tab: Tab;
  isActive: boolean;
  onPress: () => void;
  onWidth: (tabWidth: number) => void;
}

function TabButton({ tab, isActive, onPress, onWidth }: TabButtonProps) {
  const { name, icon, quantity } = tab;
  const color = COLORS.PRIMARY_DARKER4_COLOR;
  return (
    <Choice
      role="tab"
      label={quantity ? `${name}, ${quantity}` : name}
      isOn={isActive}
      onPress={onPress}
      onLayout={({ nativeEvent }) => onWidth(nativeEvent.layout.width)}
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
  // The bar's colour is translucent: on a white ground the arrow hides the tab below it.
  frame: { backgroundColor: WHITE },
  end: { position: 'absolute', top: 0 },
  arrow: { ...middle, width: TOUCH_SIZE, height: HEIGHT, backgroundColor: `${COLORS.PRIMARY_COLOR}55` },
  bar: { flexGrow: 0, height: HEIGHT, backgroundColor: `${COLORS.PRIMARY_COLOR}33` },
  content: { alignItems: 'center', paddingHorizontal: PADDING },
  spread: { flexGrow: 1, justifyContent: 'space-evenly' },
  tab: {
    ...row,
    ...middle,
    minWidth: TOUCH_SIZE,
    minHeight: TOUCH_SIZE,
    marginVertical: 8,
    marginHorizontal: MARGIN,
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
