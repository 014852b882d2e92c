import { useEffect, useRef } from 'react';

/** Typing reaches the store once for each pause of this length, in milliseconds. */
export const PAUSE = 200;

/** Runs the last write that was handed in once the typing pauses, or at once with `flush`. */
export function useDelayedWrite() {
  const waiting = useRef<{ write: () => void; timer: ReturnType<typeof setTimeout> }>(null);
  useEffect(() => () => clearTimeout(waiting.current?.timer), []);

  const flush = () => {
    const { write, timer } = waiting.current ?? {};
    waiting.current = null;
    clearTimeout(timer);
    write?.();
  };
  const delay = (write: () => void) => {
    clearTimeout(waiting.current?.timer);
    waiting.current = { write, timer: setTimeout(flush, PAUSE) };
  };
  return { delay, flush };
}
