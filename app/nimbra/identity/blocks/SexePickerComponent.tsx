import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { keyboard } from '@/platform/keyboard';
import { Choice } from '@/ui/checkbox/Choice';
import { Glyph } from '@/ui/icons/Glyph';
import { fill, middle, row, WHITE } from '@/ui/styles/shared';
import { sexePicker } from '../../patient/constants';
import { getIconForSexePatient } from '../../patient/identity.rules';
import { Caption } from './formParts';

interface SexePickerProps {
  title: string;
  value?: string | null;
  onChange?: (sex: string) => void;
  valid?: boolean;
  disabled?: boolean;
  /** Lets a second tap clear the choice. */
  canDeselect?: boolean;
  styleContainer?: StyleProp<ViewStyle>;
}

export function SexePickerComponent({
  title,
  value,
  onChange,
  valid,
  disabled,
  canDeselect,
  styleContainer,
}: SexePickerProps) {
  const [chosen, other] = disabled ? ['#999', '#CCC'] : [COLORS.SECONDARY_COLOR, COLORS.PRIMARY_COLOR];
  const choose = (sex: string) => {
    keyboard.dismiss();
    onChange?.(canDeselect && sex === value ? '' : sex);
  };

  return (
    <View style={styleContainer}>
      <Caption text={title} valid={valid} />
      <View role="radiogroup" aria-label={title} style={styles.buttons}>
        {sexePicker.map(({ Label, Value }) => (
          <Choice
            key={Value}
            role="radio"
            label={Label}
            accessibilityHint={valid === false ? 'Valeur à corriger' : title}
            isOn={Value === value}
            disabled={disabled}
            onPress={() => choose(Value)}
            style={[styles.button, { backgroundColor: Value === value ? chosen : other }]}
          >
            <Glyph name={getIconForSexePatient(Value)} size={20} color={WHITE} />
            <Text style={styles.label}>{Label}</Text>
            {Value === value && <Glyph name="check" size={12} color={WHITE} style={styles.mark} />}
          </Choice>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { ...row, gap: 8, margin: 10 },
  button: { ...fill, ...middle, paddingVertical: 8, borderRadius: 5 },
  label: { fontWeight: 'bold', color: WHITE },
  mark: { position: 'absolute', top: 6, right: 6 },
});
