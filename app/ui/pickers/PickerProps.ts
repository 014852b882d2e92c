import type { StyleProp, TextStyle } from 'react-native';

import type { Id } from '@/core/ids';
import type { PickerItem } from './entries';

export interface PickerProps {
  /** What is chosen here, for whoever can't see it. */
  label: string;
  selectedValue?: Id | null;
  returnSelected?: (value: Id) => void;
  listItem?: readonly PickerItem[];
  /** Label of a first entry whose value is the empty text. */
  placeholder?: string;
  mode?: 'dialog' | 'dropdown';
  width?: number | `${number}%`;
  /** Choosing the placeholder entry is told too. */
  canSelectPlaceholder?: boolean;
  /** Of the system's picker, where it stands in place. */
  style?: StyleProp<TextStyle>;
  /** Of the shown text; its colour is the caret's too. */
  styleText?: TextStyle;
  enabled?: boolean;
  /** The caret opens the list too, not the text alone. */
  touchableArrow?: boolean;
}
