/*
 * Lays out the offered buttons in a row of equal widths, and takes no space when there are none.
 */
import { StyleSheet, Text, View } from 'react-native';

import { Touchable } from '@/ui/buttons/Touchable';
import { fill, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

/**
 * The text also serves as the React key and the spoken label, so two buttons of one bar need
 * different texts.
 */
interface BarButton {
  text: string;
  color: string;
  disabled?: boolean;
  onPress: () => unknown;
}

/** Buttons side by side. An entry that is false is left out. */
export function ButtonBar({ buttons }: { buttons: (BarButton | false)[] }) {
  // Callers can write "condition && button", provided that the condition is a real boolean: only
  // false is filtered out, not 0, null or undefined.
  const offered = buttons.filter((button) => button !== false);
  if (offered.length === 0) return null;
  return (
    <View style={styles.bar}>
      {offered.map(({ text, color, disabled, onPress }) => (
        <Touchable
          key={text}
          label={text}
          disabled={disabled}
          onPress={() => void onPress()}
          style={[styles.button, { backgroundColor: disabled ? 'grey' : color }]}
        >
          <Text style={styles.text}>{text}</Text>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...row, gap: 8, padding: 10 },
  button: { ...fill, ...middle, minHeight: TOUCH_SIZE, padding: 6, borderRadius: 8 },
  text: { fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: WHITE },
});
