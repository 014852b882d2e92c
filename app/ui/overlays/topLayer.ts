import { NavigationContext } from '@react-navigation/native';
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

/**
 * Whether the screen around the calling component is in front. A dialog or a menu of a covered screen isn't shown: its
 * buttons would act on something that the user no longer sees.
 */
export function useIsInFront(): boolean {
  const navigation = useContext(NavigationContext);
  const subscribeToScreen = (listener: () => void) => {
    const removals = (['focus', 'blur'] as const).map((event) => navigation?.addListener(event, listener));
    return () => removals.forEach((remove) => remove?.());
  };
  return useSyncExternalStore(subscribeToScreen, () => navigation?.isFocused() ?? true);
}

/** Registers the calling component as an open dialog while it is shown. */
export function useDialog(): string {
  const id = useId();
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront) return undefined;
    change([...dialogs, id]);
    return () => change(dialogs.filter((other) => other !== id));
  }, [id, isInFront]);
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
