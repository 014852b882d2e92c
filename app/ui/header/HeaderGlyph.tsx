import { StyleSheet } from 'react-native';

import { Touchable } from '../buttons/Touchable';
import { Glyph, type GlyphName } from '../icons/Glyph';

interface Props {
  name: GlyphName;
  label: string;
  solid?: boolean;
  /** Absent until the screen has registered the button's action. */
  onPress?: () => void;
}

/** An icon button in a stack's header. */
export function HeaderGlyph({ name, label, solid, onPress }: Props) {
  return (
    <Touchable label={label} style={styles.button} onPress={() => onPress?.()}>
      <Glyph name={name} solid={solid} size={20} color="white" />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
