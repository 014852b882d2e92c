import { StyleSheet } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { middle, TOUCH_SIZE } from '@/ui/styles/shared';

interface RowMenuButtonProps {
  onPress: () => void;
}

/** Opens a row's menu with a mouse or a keyboard; a finger opens it by holding the row. */
export function RowMenuButton({ onPress }: RowMenuButtonProps) {
  return (
    <Touchable label="Actions" onPress={onPress} style={styles.button}>
      <Glyph name="ellipsis-v" size={18} color="#333" />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  /** Stands below the icon of the type, where every row is empty. */
  button: {
    ...middle,
    position: 'absolute',
    bottom: -8,
    left: -1,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
  },
});
