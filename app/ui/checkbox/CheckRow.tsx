import { StyleSheet, Text } from 'react-native';

import { Checkbox } from '@/ui/checkbox/Checkbox';
import { CheckBoxState } from '@/ui/checkbox/CheckBoxState';
import { Choice } from '@/ui/checkbox/Choice';
import { BLACK, row, TOUCH_SIZE } from '@/ui/styles/shared';

/** A check box whose label answers to the touch too. */
export function CheckRow({ label, isOn, onPress }: { label: string; isOn: boolean; onPress: () => void }) {
  return (
    <Choice role="checkbox" label={label} isOn={isOn} onPress={onPress} style={styles.row}>
      <Checkbox state={isOn ? CheckBoxState.Checked : CheckBoxState.Unchecked} />
      <Text style={styles.label}>{label}</Text>
    </Choice>
  );
}

const styles = StyleSheet.create({
  row: { ...row, alignItems: 'center', gap: 10, minWidth: 140, minHeight: TOUCH_SIZE, paddingHorizontal: 10 },
  label: { fontSize: 16, color: BLACK },
});
