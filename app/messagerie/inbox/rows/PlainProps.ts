import type { ReactNode } from 'react';
import type { TextStyle, ViewStyle } from 'react-native';

/** One of the style sheet's, or a list that is kept: the browser's elements look it up. */
export type Kept<Style> = Style | readonly (Style | false | undefined)[];
export interface BoxProps {
  style: Kept<ViewStyle>;
  children?: ReactNode;
}

export interface LineProps {
  style: Kept<TextStyle>;
  children?: string | null;
}
