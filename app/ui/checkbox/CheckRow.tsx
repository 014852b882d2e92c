import { StyleSheet, Text, View } from 'react-native';

import { useTouch } from '../buttons/useTouch';
import { BLACK, row, TOUCH_SIZE } from '../styles/shared';
import { CheckboxComponent } from './CheckboxComponent';

interface CheckRowProps {
  label: string;
  isOn: boolean;
  onPress: () => void;
  /** Draws a round box, as for choices that exclude each other. */
  rounded?: boolean;
}

/** A check box with a label; a touch on the label checks it too. */
export function CheckRow({ label, isOn, onPress, rounded }: CheckRowProps) {
  const press = useTouch(() => onPress());
  return (
    <View style={styles.row}>
      <CheckboxComponent label={label} checked={isOn} onPress={onPress} rounded={rounded} />
      {/* The box already reads out its label: the visible text is hidden from screen readers. */}
      <View aria-hidden onStartShouldSetResponder={() => true} onResponderRelease={press} style={styles.label}>
        <Text style={styles.text}>{label}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...row, alignItems: 'center', paddingHorizontal: 10 },
  label: {
    flexGrow: 1,
    flexShrink: 1,
    justifyContent: 'center',
    minWidth: 110,
    minHeight: TOUCH_SIZE,
    paddingLeft: 10,
  },
  text: { fontSize: 16, color: BLACK },
});
