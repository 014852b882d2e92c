import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { Glyph } from '../icons/Glyph';
import { fill, row, WHITE } from '../styles/shared';
import type { MenuEntry } from './MenuEntry';

interface MenuEntriesProps {
  entries: readonly MenuEntry[];
  onClose: () => void;
}

export function MenuEntries({ entries, onClose }: MenuEntriesProps) {
  return (
    // The menu itself takes the focus first: a key pressed while it opens must not choose an entry.
    <View tabIndex={-1} style={styles.entries}>
      {entries.map(({ label, icon, onPress }, index) => (
        <Touchable
          key={label}
          label={label}
          onPress={() => {
            onClose();
            onPress();
          }}
          style={[styles.entry, index > 0 && styles.following]}
        >
          <Text style={styles.text}>{label}</Text>
          {icon && <Glyph name={icon} solid size={20} color={WHITE} />}
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  entries: { backgroundColor: COLORS.PRIMARY_DARKER4_COLOR, outlineWidth: 0 },
  entry: { ...row, alignItems: 'center', gap: 15, minHeight: 50, paddingVertical: 8, paddingHorizontal: 20 },
  following: { borderTopWidth: 1, borderTopColor: '#ffffff40' },
  text: { ...fill, fontSize: 17, fontWeight: 'bold', color: WHITE },
});
