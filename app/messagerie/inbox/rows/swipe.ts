import { Animated } from 'react-native';

/** Where the finger goes. */
export type Direction = 'left' | 'right';

export interface SwipedRow {
  /** Draws the row aside, in points; 0 is its place. */
  setOffset: (offset: number) => void;
  onSwipe: (direction: Direction) => void;
}

/** How far a row is drawn aside before letting go acts. */
export const REACH = 90;

/** One for a whole list, whose rows only say which of them is touched: at rest a row carries no gesture. */
export interface Swipe {
  touch: (row: SwipedRow) => void;
  start: () => void;
  move: (offset: number) => void;
  end: (offset: number, isCancelled: boolean) => void;
  /** A browser takes the end of a swipe for a click too. */
  isRecent: () => boolean;
}

export function createSwipe(): Swipe {
  const offset = new Animated.Value(0);
  let touched: SwipedRow | null = null;
  let moved: SwipedRow | null = null;
  let ended = 0;
  offset.addListener(({ value }) => moved?.setOffset(value));

  return {
    touch: (row) => {
      touched = row;
    },
    start: () => {
      offset.setValue(0);
      moved = touched;
    },
    move: (value) => offset.setValue(value),
    end: (value, isCancelled) => {
      ended = Date.now();
      if (!isCancelled && Math.abs(value) >= REACH) moved?.onSwipe(value > 0 ? 'right' : 'left');
      Animated.timing(offset, { toValue: 0, duration: 150, useNativeDriver: false }).start();
    },
    isRecent: () => Date.now() - ended < 100,
  };
}
