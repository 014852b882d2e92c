import { StyleSheet, Text } from 'react-native';

import { Touchable } from '../buttons/Touchable';
import { Glyph } from '../icons/Glyph';
import { middle, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';
import type { RefreshButtonProps } from './RefreshButtonProps';

/** In a browser a list can't be pulled down: this button reloads it. */
export function RefreshButton({ isRefreshing, onPress }: RefreshButtonProps) {
  const text = isRefreshing ? 'Actualisation…' : 'Actualiser';
  return (
    <Touchable label={text} aria-busy={isRefreshing} onPress={() => onPress()} style={styles.button}>
      <Glyph name="sync-alt" size={14} color={TEXT_GREY} />
      <Text style={styles.text}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { ...row, ...middle, gap: 8, height: TOUCH_SIZE, borderBottomWidth: 1, borderBottomColor: '#eee' },
  text: { fontSize: 14, color: TEXT_GREY },
});
