import type { Ref } from 'react';

export interface LineLabelHandle {
  /** Whether the label needs more than its one line. */
  isCut(): boolean;
}

export interface LineLabelProps {
  ref: Ref<LineLabelHandle>;
  text: string;
  /** On as many lines as it needs. */
  isWhole: boolean;
}
