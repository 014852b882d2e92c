import { useEffect, useRef } from 'react';

/** The pause in the typing after which a text is written to the store, in milliseconds. */
export const PAUSE = 200;

/** Delays a write until the typing pauses, and runs only the last one. `flush` runs it at once. */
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
