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
  /** Whether the picker is open: Android and browsers open a dialog, iOS draws it in place. */
  isOpen: boolean;
  /** Called with each choice; a wheel calls it at each move. The date object belongs to the listener. */
  onPick: (date: Date) => void;
  /** Called when the dialog closes without a choice. */
  onClose?: () => void;
  display?: DatePickerDisplay;
  style?: StyleProp<ViewStyle>;
}
