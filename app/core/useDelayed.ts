import { useEffect, useRef } from 'react';

/** How long the app waits after the last typed letter before it stores the text, in milliseconds. */
export const TYPING_PAUSE = 200;

/**
 * Runs only the last `work` that it was given, once no other has followed for `pause` milliseconds. If the component
 * unmounts first, the work isn't run.
 */
export function useDelayed(pause = TYPING_PAUSE) {
  const waiting = useRef<{ work: () => void; timer: ReturnType<typeof setTimeout> }>(null);
  useEffect(() => () => clearTimeout(waiting.current?.timer), []);

  const cancel = () => {
    clearTimeout(waiting.current?.timer);
    waiting.current = null;
  };
  /** Runs the waiting work now. */
  const flush = () => {
    const work = waiting.current?.work;
    cancel();
    work?.();
  };
  const delay = (work: () => void) => {
    cancel();
    waiting.current = { work, timer: setTimeout(flush, pause) };
  };
  return { delay, flush, cancel };
}
