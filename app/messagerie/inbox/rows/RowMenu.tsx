import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { COLORS } from '../../../core/config/colors';
import { useCommonDispatch, useCommonSelector } from '../../../core/store/hooks';
import { Touchable } from '../../../ui/buttons/Touchable';
import { useBottomInset } from '../../../ui/frame/useBottomInset';
import { Backdrop } from '../../../ui/overlays/Backdrop';
import { ScreenLayer } from '../../../ui/overlays/ScreenLayer';
import { WHITE } from '../../../ui/styles/shared';
import { conversationSelector } from '../messagerieSelectors';
import { rowEntriesSelector } from './rowMenu';

interface RowMenuProps {
  conversationKey: string;
  onClose: () => void;
}

/** What can be done with a row without opening it. */
export function RowMenu({ conversationKey, onClose }: RowMenuProps) {
  const dispatch = useCommonDispatch();
  const row = useCommonSelector((state) => conversationSelector(state, conversationKey));
  const entries = useCommonSelector(rowEntriesSelector);
  const bottom = useBottomInset();

  // A row may leave the list under an open menu.
  const isGone = !row;
  useEffect(() => {
    if (isGone) onClose();
  }, [isGone, onClose]);
  if (!row) return null;

  return (
    <ScreenLayer label="Actions" onClose={onClose} isSliding>
      <Backdrop color="#00000055" onPress={onClose} />
      <ScrollView style={styles.sheet} contentContainerStyle={{ paddingBottom: bottom }}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {row.titre}
        </Text>
        {entries
          .filter(({ isShown }) => isShown?.(row) ?? true)
          .map(({ type, getLabel, run }) => (
            <Touchable
              key={type}
              label={getLabel(row)}
              onPress={() => {
                onClose();
                dispatch(run(row));
              }}
              style={styles.entry}
            >
              <Text style={styles.text}>{getLabel(row)}</Text>
            </Touchable>
          ))}
      </ScrollView>
    </ScreenLayer>
  );
}

const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    maxHeight: '80%',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: COLORS.PRIMARY_DARKER4_COLOR,
  },
  title: { marginVertical: 14, marginHorizontal: 20, fontSize: 15, color: WHITE },
  entry: {
    justifyContent: 'center',
    minHeight: 50,
    paddingHorizontal: 20,
    borderTopWidth: 1,
    borderTopColor: '#ffffff40',
  },
  text: { fontSize: 17, fontWeight: 'bold', color: WHITE },
});
