import { StyleSheet, TextInput } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { readNumber } from '@/core/helpers/typed';
import { KEYBOARDS } from '@/ui/fields/keyboards';
import { BLACK, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { isValidIns } from '../workflow/ins.rules';

interface SaisiePatientNIRProps {
  required: boolean;
  value: string;
  onChange: (value: string) => void;
}

/** The field for a patient's national health identifier. */
export function SaisiePatientNIR({ required, value, onChange }: SaisiePatientNIRProps) {
  const isWrong = !isValidIns(value) && (required || value !== '');
  return (
    <TextInput
      accessibilityLabel="INS"
      aria-invalid={isWrong}
      placeholder="INS"
      placeholderTextColor={TEXT_GREY}
      {...KEYBOARDS.number}
      value={value}
      onChangeText={(text) => onChange(readNumber(text))}
      style={[styles.field, isWrong && styles.wrong]}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    width: 175,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 10,
    borderWidth: 2,
    borderColor: COLORS.PRIMARY_COLOR,
    borderRadius: 10,
    fontSize: 16,
    color: BLACK,
    backgroundColor: WHITE,
  },
  wrong: { borderColor: 'red' },
});
