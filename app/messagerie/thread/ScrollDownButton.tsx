import { StyleSheet, Text } from 'react-native';

import { writeCount } from '@/core/helpers/texts';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';
import { middle, row, shadow, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

/** Scrolls back to the newest message, and shows how many have arrived since the user scrolled up. */
export function ScrollDownButton({ onPress }: { onPress: () => void }) {
  const count = useCommonSelector(({ messagerie }) => messagerie.newEchangeReceived);
  return (
    <Touchable
      label={['Aller au dernier message', count > 0 && writeCount(count, 'nouveau message', 'nouveaux messages')]}
      onPress={onPress}
      style={styles.button}
    >
      <Glyph name="arrow-alt-circle-down" solid size={32} color={ACCENT_COLOR} />
      {count > 0 && <Text style={styles.count}>+{count}</Text>}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    ...row,
    ...middle,
    ...shadow(0.3, 4, 0, 2, 4),
    position: 'absolute',
    bottom: 10,
    alignSelf: 'center',
    gap: 6,
    minWidth: TOUCH_SIZE,
    height: TOUCH_SIZE,
    paddingHorizontal: 6,
    borderRadius: TOUCH_SIZE / 2,
    backgroundColor: WHITE,
  },
  count: { marginRight: 6, fontSize: 16, fontWeight: 'bold' },
});
