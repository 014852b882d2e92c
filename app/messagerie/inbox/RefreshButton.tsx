import { StyleSheet, Text } from 'react-native';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { middle, row, TEXT_GREY } from '@/ui/styles/shared';
import { loadConversations } from '../boites/inboxActions';
import { isRefreshingSelector } from './isRefreshingSelector';

/** Browsers don't let a list be pulled down. */
export function RefreshButton() {
  const dispatch = useCommonDispatch();
  const isRefreshing = useCommonSelector(isRefreshingSelector);
  return (
    <Touchable
      label="Actualiser"
      aria-busy={isRefreshing}
      onPress={() => void dispatch(loadConversations())}
      style={styles.button}
    >
      <Glyph name="sync-alt" size={14} color={TEXT_GREY} />
      <Text style={styles.text}>{isRefreshing ? 'Actualisation…' : 'Actualiser'}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { ...row, ...middle, gap: 8, width: '100%', height: 44, borderBottomWidth: 1, borderBottomColor: '#eee' },
  text: { fontSize: 14, color: TEXT_GREY },
});
