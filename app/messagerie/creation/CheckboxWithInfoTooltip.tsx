import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { alert } from '@/platform/alert';
import { Touchable } from '@/ui/buttons/Touchable';
import { Checkbox } from '@/ui/checkbox/Checkbox';
import { CheckBoxState } from '@/ui/checkbox/CheckBoxState';
import { Choice } from '@/ui/checkbox/Choice';
import { Glyph } from '@/ui/icons/Glyph';
import { fill, row, TOUCH_SIZE } from '@/ui/styles/shared';
import { blockStyles } from './blockStyles';

interface CheckboxWithInfoTooltipProps {
  label: string;
  isChecked: boolean;
  isDisabled?: boolean;
  onChange: () => void;
  toolTipTitle: string;
}

export function CheckboxWithInfoTooltip(props: CheckboxWithInfoTooltipProps) {
  const { label, isChecked, isDisabled, onChange, toolTipTitle } = props;
  return (
    <View style={blockStyles.line}>
      <Choice
        role="checkbox"
        label={label}
        isOn={isChecked}
        disabled={isDisabled}
        onPress={onChange}
        style={[styles.choice, isDisabled && styles.disabled]}
      >
        <Checkbox state={isChecked ? CheckBoxState.Checked : CheckBoxState.Unchecked} />
        <Text style={fill}>{label} </Text>
      </Choice>
      <Tooltip message={toolTipTitle} />
    </View>
  );
}

function Tooltip({ message }: { message: string }) {
  return (
    <Touchable label="Plus d’informations" onPress={() => alert(message)} style={blockStyles.control}>
      <Glyph name="info-circle" solid size={20} color={COLORS.PRIMARY_COLOR} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  choice: { ...fill, ...row, alignItems: 'center', gap: 8, minHeight: TOUCH_SIZE },
  disabled: { opacity: 0.4 },
});
