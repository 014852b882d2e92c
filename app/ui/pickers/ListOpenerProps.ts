import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { PickerChoices } from './entries';

export interface ListOpenerProps {
  /** Says what is chosen, for screen readers. */
  label: string;
  choices: PickerChoices;
  mode?: 'dialog' | 'dropdown';
  /** Width of the list that drops down. */
  width?: number | `${number}%`;
  isDisabled?: boolean;
  /** Leaves a margin around the wheel. */
  isPadded?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
