import type { ReactElement } from 'react';

export interface RowListProps {
  keys: string[];
  renderItem: (key: string) => ReactElement;
  /** The view comes within half its height of the last row. */
  onEndReached: () => void;
}

/** Drawn first; the others follow at once. */
export const ROWS_ON_A_PHONE = 8;
