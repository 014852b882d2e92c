import { StyleSheet } from 'react-native';

import { OptionPicker } from '@/platform/optionPicker';
import { readLabel } from '../buttons/label';
import { BLACK } from '../styles/shared';
import { getChoices } from './entries';
import type { PickerProps } from './PickerProps';

/** A single choice in a form. Android's picker already has a field. */
export function PickerComponent(props: PickerProps) {
  const { label, returnSelected, width = 150, mode = 'dialog', enabled = true, style, styleText, ...settings } = props;
  const choices = getChoices({ ...settings, onChoose: returnSelected });

  return (
    <OptionPicker
      // Android reads out the label in place of the current choice.
      label={readLabel([label, choices.text !== label && choices.text])}
      options={choices.options}
      index={choices.index}
      onChoose={choices.choose}
      mode={mode}
      isDisabled={!enabled}
      style={[styles.picker, { width }, style, styleText]}
    />
  );
}

const styles = StyleSheet.create({
  picker: { minHeight: 50, color: BLACK },
});
