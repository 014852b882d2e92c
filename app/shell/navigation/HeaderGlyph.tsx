import { Pressable, StyleSheet } from 'react-native';

import { Glyph, type GlyphName } from '@/ui/icons/Glyph';

interface Props {
  name: GlyphName;
  label: string;
  /** Absent until the screen has said what the button does. */
  onPress?: () => void;
}

/** A button of a stack's header. */
export function HeaderGlyph({ name, label, onPress }: Props) {
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={label} style={styles.button} onPress={() => onPress?.()}>
      <Glyph name={name} size={20} color="white" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
