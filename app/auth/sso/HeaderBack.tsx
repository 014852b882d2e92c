import { StyleSheet } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { middle, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

/** Leads from a detour back to the first page of the sign-in. */
export function HeaderBack({ onPress }: { onPress: () => void }) {
  return (
    <Touchable label="Retour" style={styles.button} onPress={() => onPress()}>
      <Glyph name="arrow-left" size={20} color={WHITE} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { ...middle, width: TOUCH_SIZE + 8, height: TOUCH_SIZE } });
