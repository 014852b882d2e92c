import { createContext, useContext, useEffect, useId, useSyncExternalStore } from 'react';

/** Open dialogs, the topmost last. On a phone each is a window of its own that hides what the app draws. */
let dialogs: string[] = [];
const listeners = new Set<() => void>();

function change(next: string[]): void {
  dialogs = next;
  listeners.forEach((listener) => listener());
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** The dialog around a component; none on the screens themselves. */
export const DialogContext = createContext<string | undefined>(undefined);

/** Counts the calling component as an open dialog for as long as it is shown. */
export function useDialog(): string {
  const id = useId();
  useEffect(() => {
    change([...dialogs, id]);
    return () => change(dialogs.filter((other) => other !== id));
  }, [id]);
  return id;
}

/** Messages are mounted in the app and in each dialog; only the topmost ones are drawn. */
export function useIsOnTop(): boolean {
  const own = useContext(DialogContext);
  return useSyncExternalStore(subscribe, () => dialogs.at(-1)) === own;
}
