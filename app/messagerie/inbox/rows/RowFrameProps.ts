import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface RowAction {
  name: string;
  label: string;
}

export interface RowFrameProps {
  /** The row in one sentence. */
  label: string;
  /** What can be done without opening the row, for whoever can't swipe. */
  actions: RowAction[];
  onAction: (name: string) => void;
  /** A finger or a mouse goes down on it. */
  onTouch: () => void;
  onPress: () => void;
  onHold: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** How long a row is held before its menu opens, in milliseconds. */
export const HOLD = 1000;
