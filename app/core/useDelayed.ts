import { useEffect, useRef } from 'react';

/** How long a person's typing rests before the store hears of it, in milliseconds. */
export const TYPING_PAUSE = 200;

/** Runs the last work that was handed in once no other has come for a while. What waits when the component goes is dropped. */
export function useDelayed(pause = TYPING_PAUSE) {
  const waiting = useRef<{ work: () => void; timer: ReturnType<typeof setTimeout> }>(null);
  useEffect(() => () => clearTimeout(waiting.current?.timer), []);

  const cancel = () => {
    clearTimeout(waiting.current?.timer);
    waiting.current = null;
  };
  /** Runs at once what waits. */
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
