import type { AppDispatch } from './storeReference';

export const TOAST_DURATION = 3000;

/** Shows a message now and hides it after its time. Timers of earlier messages go on. */
export function showForAWhile(
  dispatch: AppDispatch,
  message: string,
  set: (message: string | null) => Parameters<AppDispatch>[0],
  duration = TOAST_DURATION,
): void {
  dispatch(set(message));
  setTimeout(() => dispatch(set(null)), duration);
}
