import { createContext, useContext, useEffect, useId, useSyncExternalStore } from 'react';

/** The open dialogs, the topmost last. On a phone each is a window that hides what the app draws below it. */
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

/** The identifier of the dialog around a component; undefined outside dialogs. */
export const DialogContext = createContext<string | undefined>(undefined);

/** Registers the calling component as an open dialog while it is mounted. */
export function useDialog(): string {
  const id = useId();
  useEffect(() => {
    change([...dialogs, id]);
    return () => change(dialogs.filter((other) => other !== id));
  }, [id]);
  return id;
}

/**
 * Whether the caller is in the topmost layer. Toasts are mounted in the app and in each dialog,
 * and only the topmost shows.
 */
export function useIsOnTop(): boolean {
  const own = useContext(DialogContext);
  return useSyncExternalStore(subscribe, () => dialogs.at(-1)) === own;
}
