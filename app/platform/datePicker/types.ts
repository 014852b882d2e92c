import type { StyleProp, ViewStyle } from 'react-native';

export type DatePickerMode = 'date' | 'time';
export type DatePickerDisplay = 'default' | 'spinner' | 'calendar';

export interface DatePickerProps {
  label: string;
  mode: DatePickerMode;
  value: Date;
  minDate?: Date;
  maxDate?: Date;
  isDisabled?: boolean;
  /** Android and browsers open a dialog, iOS draws the picker in place. */
  isOpen: boolean;
  /** Told of each choice, on a wheel of each move, with a date object of its own. */
  onPick: (date: Date) => void;
  /** The dialog was left without a choice. */
  onClose?: () => void;
  display?: DatePickerDisplay;
  style?: StyleProp<ViewStyle>;
}
