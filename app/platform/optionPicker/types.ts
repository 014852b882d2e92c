import type { Ref } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

export interface Option {
  value: string | number;
  label: string;
  /** A locked option can be shown as the current one, but not chosen. */
  isLocked?: boolean;
}

export interface OptionPickerHandle {
  /** Opens the list, on systems whose picker has one. */
  open(): void;
}

export interface OptionPickerProps {
  ref?: Ref<OptionPickerHandle>;
  label: string;
  options: Option[];
  /** Position of the current option. */
  index: number;
  onChoose: (index: number) => void;
  mode?: 'dialog' | 'dropdown';
  isDisabled?: boolean;
  style?: StyleProp<TextStyle>;
}
