import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Backdrop } from '../overlays/Backdrop';
import { ScreenLayer } from '../overlays/ScreenLayer';
import { shadow } from '../styles/shared';
import { MenuEntries } from './MenuEntries';
import type { MenuEntry, Place } from './MenuEntry';

interface AnchoredMenuProps {
  label: string;
  entries: readonly MenuEntry[];
  onClose: () => void;
  /** Where what opened it stands. */
  anchor: Place;
}

const MARGIN = 8;

/** On the side of the anchor that has more room, and in line with its nearer edge. */
function getPosition({ x, y, width, height }: Place, window: { width: number; height: number }) {
  const [above, below] = [y, window.height - y - height];
  return {
    ...(below >= above ? { top: y + height } : { bottom: window.height - y }),
    ...(x + width / 2 > window.width / 2
      ? { right: Math.max(MARGIN, window.width - x - width) }
      : { left: Math.max(MARGIN, x) }),
    maxHeight: Math.max(above, below) - MARGIN,
    maxWidth: window.width - 2 * MARGIN,
  };
}

/** A menu beside the button that opened it. A choice, a touch beside it and the back button close it. */
export function AnchoredMenu({ label, entries, onClose, anchor }: AnchoredMenuProps) {
  const window = useWindowDimensions();
  return (
    <ScreenLayer label={label} onClose={onClose}>
      <Backdrop color="#00000033" onPress={onClose} />
      <ScrollView style={[styles.menu, getPosition(anchor, window)]}>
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
    width: 320,
    borderRadius: 8,
    backgroundColor: COLORS.PRIMARY_DARKER4_COLOR,
  },
});
