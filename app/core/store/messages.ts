import type { AppDispatch } from './storeReference';

const TOAST_DURATION = 3000;

type SetMessage = (message: string | null) => Parameters<AppDispatch>[0];

/** The timer that will hide each of the two toasts. */
const timers = new Map<SetMessage, ReturnType<typeof setTimeout>>();

/** Shows a message now, in place of the last one of its kind, and hides it after its own full time. */
export function showForAWhile(
  dispatch: AppDispatch,
  message: string,
  set: SetMessage,
  duration = TOAST_DURATION,
): void {
  clearTimeout(timers.get(set));
  dispatch(set(message));
  timers.set(
    set,
    setTimeout(() => dispatch(set(null)), duration),
  );
}
