import { type FocusEvent, useEffect, useRef } from 'react';

/** Gives the focus back to the element that had it, when its content can be reached again. A view takes the handler. */
export function useKeptFocus(isReachable: boolean) {
  const last = useRef<HTMLElement>(null);
  useEffect(() => {
    if (isReachable && document.activeElement === document.body) last.current?.focus({ preventScroll: true });
  }, [isReachable]);
  return { onFocus: ({ target }: FocusEvent<HTMLElement>) => void (last.current = target) };
}
