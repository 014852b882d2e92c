import type { Ref } from 'react';

export interface LineLabelHandle {
  /** Whether the label is too long for one line. */
  isCut(): boolean;
}

export interface LineLabelProps {
  ref: Ref<LineLabelHandle>;
  text: string;
  /** Shows the label on as many lines as it needs. */
  isWhole: boolean;
}
