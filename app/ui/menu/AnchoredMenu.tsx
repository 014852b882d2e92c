import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';

import { COLORS } from '@/core/config/colors';
import { useSystemInsets } from '../frame/systemInsets';
import { Backdrop } from '../overlays/Backdrop';
import { ScreenLayer } from '../overlays/ScreenLayer';
import { shadow } from '../styles/shared';
import { MenuEntries } from './MenuEntries';
import type { MenuEntry, Place } from './MenuEntry';

interface AnchoredMenuProps {
  label: string;
  entries: readonly MenuEntry[];
  onClose: () => void;
  /** The place of the button that opened the menu. */
  anchor: Place;
}

const MARGIN = 8;
const WIDTH = 320;

/** Places the menu above or below the button, where there is more room, and aligns it with the nearer edge. */
function getPosition({ x, y, width, height }: Place, window: { width: number; height: number }, insets: EdgeInsets) {
  const [above, below] = [y - insets.top, window.height - y - height - insets.bottom];
  const left = x + width / 2 > window.width / 2 ? x + width - WIDTH : x;
  return {
    // Distances count from the top left: on Android the layer may go beyond the other edges of the window.
    ...(below >= above ? { top: y + height } : { top: y, transform: [{ translateY: '-100%' as const }] }),
    left: Math.max(MARGIN, Math.min(left, window.width - WIDTH - MARGIN)),
    maxHeight: Math.max(above, below) - MARGIN,
    maxWidth: window.width - 2 * MARGIN,
  };
}

/** A menu beside the button that opened it. A choice, a touch outside and the back button close it. */
export function AnchoredMenu({ label, entries, onClose, anchor }: AnchoredMenuProps) {
  const window = useWindowDimensions();
  const insets = useSystemInsets();
  return (
    <ScreenLayer label={label} onClose={onClose}>
      <Backdrop color="#00000033" onPress={onClose} />
      <ScrollView style={[styles.menu, getPosition(anchor, window, insets)]}>
        <MenuEntries entries={entries} onClose={onClose} />
      </ScrollView>
    </ScreenLayer>
  );
}

const styles = StyleSheet.create({
  menu: {
    ...shadow(0.4, 8, 0, 3, 8),
    position: 'absolute',
    flexGrow: 0,
    width: WIDTH,
    borderRadius: 8,
    backgroundColor: COLORS.PRIMARY_DARKER4_COLOR,
  },
});
