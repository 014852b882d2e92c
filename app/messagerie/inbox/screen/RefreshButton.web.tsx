import { StyleSheet, Text } from 'react-native';

import { Touchable } from '../../../ui/buttons/Touchable';
import { Glyph } from '../../../ui/icons/Glyph';
import { middle, row, TEXT_GREY } from '../../../ui/styles/shared';
import type { RefreshButtonProps } from './RefreshButtonProps';

/** Browsers don't let a list be pulled down. */
export function RefreshButton({ isRefreshing, onPress }: RefreshButtonProps) {
  return (
    <Touchable label="Actualiser" aria-busy={isRefreshing} onPress={onPress} style={styles.button}>
      <Glyph name="sync-alt" size={14} color={TEXT_GREY} />
      <Text style={styles.text}>{isRefreshing ? 'Actualisation…' : 'Actualiser'}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { ...row, ...middle, gap: 8, height: 44, borderBottomWidth: 1, borderBottomColor: '#eee' },
  text: { fontSize: 14, color: TEXT_GREY },
});
