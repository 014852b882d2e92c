import type { ReactElement, Ref } from 'react';

export interface ThreadListHandle {
  scrollToNewest: () => void;
  /** Without animation. */
  scrollTo: (id: string, place: 'middle' | 'bottom') => void;
}

export interface ThreadListProps {
  ref?: Ref<ThreadListHandle>;
  /** Newest first. */
  ids: string[];
  /** The newest stands at the top rather than at the bottom. */
  isTopDown: boolean;
  renderItem: (id: string) => ReactElement;
  /** Pixels from the newest message to the view, whatever moved it. */
  onMove: (distance: number, visibleHeight: number) => void;
  /** The person begins to scroll. */
  onTouch: () => void;
  /** The view comes near the oldest message. */
  onEndReached: () => void;
}
