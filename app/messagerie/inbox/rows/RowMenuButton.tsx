import { StyleSheet } from 'react-native';

import { Touchable } from '../../../ui/buttons/Touchable';
import { Glyph } from '../../../ui/icons/Glyph';
import { middle, TOUCH_SIZE, WHITE } from '../../../ui/styles/shared';

interface RowMenuButtonProps {
  onPress: () => void;
  onPointedChange: (isPointed: boolean) => void;
}

/** Where there is a mouse or a keyboard: opens what a finger opens by holding the row. */
export function RowMenuButton({ onPress, onPointedChange }: RowMenuButtonProps) {
  return (
    <Touchable
      label="Actions"
      onPress={onPress}
      onPointerEnter={() => onPointedChange(true)}
      onPointerLeave={() => onPointedChange(false)}
      onBlur={() => onPointedChange(false)}
      style={styles.button}
    >
      <Glyph name="ellipsis-v" size={18} color="#333" />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    ...middle,
    position: 'absolute',
    top: 4,
    right: 4,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    borderRadius: TOUCH_SIZE / 2,
    backgroundColor: `${WHITE}ee`,
  },
});
