import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { PickerChoices } from './entries';

export interface ListOpenerProps {
  /** What is chosen here, for whoever can't see it. */
  label: string;
  choices: PickerChoices;
  mode?: 'dialog' | 'dropdown';
  /** Width of the list that drops down. */
  width?: number | `${number}%`;
  isDisabled?: boolean;
  /** Room around the wheel in its sheet. */
  isPadded?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
