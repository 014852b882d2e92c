import { Picker } from '@react-native-picker/picker';
import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import type { OptionPickerProps } from './types';

export type { Option, OptionPickerHandle } from './types';

/** The system's single choice: a field with a list on Android, a wheel on iOS. */
export function OptionPicker({ ref, label, options, index, onChoose, mode, isDisabled, style }: OptionPickerProps) {
  const picker = useRef<Picker<number>>(null);
  const [isOpen, setIsOpen] = useState(false);

  useImperativeHandle(ref, () => ({ open: () => picker.current?.focus() }), []);

  return (
    <Picker
      ref={picker}
      accessibilityLabel={label}
      selectedValue={index}
      // Android reports "nothing selected" as the position -1.
      onValueChange={(_, chosen) => chosen >= 0 && onChoose(chosen)}
      enabled={!isDisabled}
      mode={mode}
      dropdownIconColor={StyleSheet.flatten(style)?.color}
      onFocus={() => setIsOpen(true)}
      onBlur={() => setIsOpen(false)}
      style={style}
    >
      {options.map((option, position) => (
        // Android greys a locked option, which would also grey the closed field that shows it.
        <Picker.Item key={position} value={position} label={option.label} enabled={!(isOpen && option.isLocked)} />
      ))}
    </Picker>
  );
}
