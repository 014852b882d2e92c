/*
 * Draws the coloured panel that a row uncovers as it is swiped, with the icon and words of the
 * action for that direction. The panel lies just outside the row's edge, and the shared offset
 * decides how bright its content is.
 */
import { StyleSheet, Text, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

import type { ConversationLight } from '@/api/conversation.types';
import { Glyph } from '@/ui/icons/Glyph';
import { middle, WHITE } from '@/ui/styles/shared';
import { getRowGesture } from './rowGestures';
import { type Direction, REACH } from './useSwipe';

interface SwipePanelProps {
  row: ConversationLight;
  direction: Direction;
  offset: SharedValue<number>;
}

/** Names the action of a swipe beside the row. It is highlighted once the row is far enough aside to run it. */
export function SwipePanel({ row, direction, offset }: SwipePanelProps) {
  const { icon, lines } = getRowGesture(row, direction);
  // Read on the UI thread, so the highlight follows the finger without rendering the panel again.
  // The sign is dropped as a swipe to the left has a negative offset; exactly `REACH` already
  // counts.
  const emphasis = useAnimatedStyle(() => ({ opacity: Math.abs(offset.get()) >= REACH ? 1 : 0.5 }));
  // A row moving right uncovers its left side, so that panel goes before it. It is hidden from
  // screen readers, which get the actions from the row itself.
  return (
    <View aria-hidden style={[styles.panel, direction === 'right' ? styles.before : styles.after]}>
      <Animated.View style={[styles.content, emphasis]}>
        <Glyph name={icon} solid size={28} color={WHITE} />
        <Text style={styles.text}>{lines.join('\n')}</Text>
      </Animated.View>
    </View>
  );
}

/**
 * With `REACH` as its least width, short content is fully uncovered just when the row has gone far
 * enough.
 */
const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    justifyContent: 'center',
    width: '100%',
    backgroundColor: '#4b2c4c',
  },
  before: { right: '100%', alignItems: 'flex-end' },
  after: { left: '100%', alignItems: 'flex-start' },
  content: { ...middle, minWidth: REACH, paddingHorizontal: 8 },
  text: { fontSize: 15, lineHeight: 18, textAlign: 'center', color: WHITE },
});
