import type { StyleProp, TextStyle } from 'react-native';

import type { Id } from '@/core/ids';
import type { PickerItem } from './entries';

export interface PickerProps {
  /** Says what is chosen, for screen readers. */
  label: string;
  selectedValue?: Id | null;
  returnSelected?: (value: Id) => void;
  listItem?: readonly PickerItem[];
  /** The text of a first entry that stands for no choice; its value is an empty text. */
  placeholder?: string;
  mode?: 'dialog' | 'dropdown';
  width?: number | `${number}%`;
  /** Lets the placeholder be chosen: the caller then gets an empty text. */
  canSelectPlaceholder?: boolean;
  /** The style of the system's picker, where it is drawn in place. */
  style?: StyleProp<TextStyle>;
  /** The style of the shown text; the caret takes its colour. */
  styleText?: TextStyle;
  enabled?: boolean;
  /** Lets a touch on the caret open the list, and not only one on the text. */
  touchableArrow?: boolean;
}
