import { StyleSheet } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { middle, TOUCH_SIZE } from '@/ui/styles/shared';

interface RowMenuButtonProps {
  onPress: () => void;
}

/** Where there is a mouse or a keyboard: opens what a finger opens by holding the row. */
export function RowMenuButton({ onPress }: RowMenuButtonProps) {
  return (
    <Touchable label="Actions" onPress={onPress} style={styles.button}>
      <Glyph name="ellipsis-v" size={18} color="#333" />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  /** Under the type's icon, where no row has anything. */
  button: {
    ...middle,
    position: 'absolute',
    bottom: -8,
    left: -1,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
  },
});
