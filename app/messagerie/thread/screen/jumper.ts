import type { RefObject } from 'react';
import type { FlatList } from 'react-native';

const TRIES = 10;
const PAUSE = 30;
/** What moves within this time after a jump is still the jump. */
const SETTLING = 500;

interface Failure {
  index: number;
  averageItemLength: number;
}

/** Brings rows into view that may not be laid out yet. */
export interface Jumper {
  list: RefObject<FlatList<string> | null>;
  /** `viewPosition`: 0 for the near edge of the view, 0.5 for its middle. */
  jumpTo: (index: number, viewPosition: number) => void;
  /** The list doesn't know yet where the row stands: go near it and try again. */
  onFailure: (failure: Failure) => void;
  isJumping: () => boolean;
  stop: () => void;
}

export function createJumper(): Jumper {
  const list: Jumper['list'] = { current: null };
  let triesLeft = 0;
  let position = 0;
  let jumpedAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const jump = (index: number) => {
    jumpedAt = Date.now();
    list.current?.scrollToIndex({ index, viewPosition: position, animated: false });
  };
  return {
    list,
    jumpTo(index, viewPosition) {
      clearTimeout(timer);
      triesLeft = TRIES;
      position = viewPosition;
      jump(index);
    },
    onFailure({ index, averageItemLength }) {
      if (triesLeft === 0) return;
      triesLeft -= 1;
      list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false });
      timer = setTimeout(() => jump(index), PAUSE);
    },
    isJumping: () => Date.now() - jumpedAt < SETTLING,
    stop: () => clearTimeout(timer),
  };
}
