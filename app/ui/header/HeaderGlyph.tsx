import { Pressable, StyleSheet } from 'react-native';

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
    <Pressable accessibilityRole="button" accessibilityLabel={label} style={styles.button} onPress={() => onPress?.()}>
      <Glyph name={name} solid={solid} size={20} color="white" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
