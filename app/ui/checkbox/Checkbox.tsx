import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';

import { COLORS } from '@/core/config/colors';
import { CheckBoxState } from './CheckBoxState';

interface CheckboxProps {
  state?: CheckBoxState;
}

export const CHECKBOX_SIZE = 30;

function getGlyph(state?: CheckBoxState) {
  if (state === CheckBoxState.Checked) return 'checkbox-marked';
  return state === CheckBoxState.Unchecked ? 'checkbox-blank-outline' : 'minus-box';
}

/** The drawing of a check box. The control around it takes the touches and tells screen readers its state. */
export function Checkbox({ state }: CheckboxProps) {
  return (
    <MaterialCommunityIcons
      name={getGlyph(state)}
      size={CHECKBOX_SIZE}
      color={COLORS.PRIMARY_DARKER_COLOR}
      aria-hidden
      accessible={false}
    />
  );
}
