import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useSystemInsets } from '../frame/systemInsets';
import { Backdrop } from '../overlays/Backdrop';
import { ScreenLayer } from '../overlays/ScreenLayer';
import { MenuEntries } from './MenuEntries';
import type { MenuEntry } from './MenuEntry';

interface BottomMenuProps {
  /** Says what the menu is for, for screen readers. */
  label: string;
  entries: readonly MenuEntry[];
  onClose: () => void;
  /** Shown above the entries, for instance the message on which they act. */
  children?: ReactNode;
}

/** A menu that slides up from the bottom. A choice, a touch outside and the back button close it. */
export function BottomMenu({ label, entries, onClose, children }: BottomMenuProps) {
  const { bottom } = useSystemInsets();
  return (
    <ScreenLayer label={label} onClose={onClose} isSliding>
      <Backdrop color="#000000aa" onPress={onClose} />
      <View style={styles.place}>
        {children && <View style={styles.subject}>{children}</View>}
        <ScrollView style={[styles.sheet, { paddingBottom: bottom }]}>
          <MenuEntries entries={entries} onClose={onClose} />
        </ScrollView>
      </View>
    </ScreenLayer>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'flex-end', paddingTop: 40, pointerEvents: 'box-none' },
  subject: { flexShrink: 1, margin: 16, pointerEvents: 'box-none' },
  sheet: {
    flexGrow: 0,
    flexShrink: 0,
    maxHeight: '80%',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: COLORS.PRIMARY_DARKER4_COLOR,
  },
});
