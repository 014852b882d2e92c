import { StyleSheet, Text, View } from 'react-native';

import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { middle, WHITE } from '@/ui/styles/shared';
import { REACH } from './swipe';

interface SwipePanelProps {
  offset: number;
  icon: GlyphName;
  lines: readonly string[];
}

/** What letting go will do, on the side that the row uncovers; it stands out once the row is far enough. */
export function SwipePanel({ offset, icon, lines }: SwipePanelProps) {
  const isReached = Math.abs(offset) >= REACH;
  return (
    <View aria-hidden style={[styles.panel, offset > 0 ? styles.left : styles.right, { width: Math.abs(offset) }]}>
      <View style={[styles.content, !isReached && styles.faint]}>
        <Glyph name={icon} solid size={28} color={WHITE} />
        {lines.map((line) => (
          <Text key={line} numberOfLines={1} style={styles.text}>
            {line}
          </Text>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { ...middle, position: 'absolute', top: 0, bottom: 0, overflow: 'hidden', backgroundColor: '#4b2c4c' },
  left: { left: 0 },
  right: { right: 0 },
  content: { ...middle, width: 140 },
  faint: { opacity: 0.5 },
  text: { fontSize: 15, lineHeight: 18, color: WHITE },
});
