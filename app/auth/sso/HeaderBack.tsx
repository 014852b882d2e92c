import { StyleSheet } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { middle, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

/** Leads back to the first page of the sign-in from a page outside it, such as the national wallet. */
export function HeaderBack({ onPress }: { onPress: () => void }) {
  return (
    <Touchable label="Retour" style={styles.button} onPress={() => onPress()}>
      <Glyph name="arrow-left" size={20} color={WHITE} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { ...middle, width: TOUCH_SIZE + 8, height: TOUCH_SIZE } });
