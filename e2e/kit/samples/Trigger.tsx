/*
 * Draws a plain button for samples that need something to press. Its label is both the visible
 * text and the one given to `Touchable`, so the two cannot differ.
 */
import { StyleSheet, Text } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';

/** A button that shows a sample. */
export function Trigger({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Touchable label={label} onPress={onPress} style={styles.button}>
      <Text>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    justifyContent: 'center',
    minHeight: 44,
    marginBottom: 6,
    paddingHorizontal: 12,
    backgroundColor: '#e8eef5',
  },
});
