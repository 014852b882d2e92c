import { setToastErrorMessage, setToastMessage } from './eventSlice';
import { type AppDispatch, store } from './storeReference';

const TOAST_DURATION = 3000;

type SetMessage = typeof setToastMessage | typeof setToastErrorMessage;

/** The timers that will hide the two toasts. */
const timers = new Map<SetMessage, ReturnType<typeof setTimeout>>();
/** The time at which the ordinary toast disappears. Until then it hides an error toast. */
let coveredUntil = 0;

function hideAfter(dispatch: AppDispatch, set: SetMessage, duration: number): void {
  const hide = () => {
    timers.delete(set);
    dispatch(set(null));
  };
  clearTimeout(timers.get(set));
  timers.set(set, setTimeout(hide, duration));
}

/** Shows a message now, in place of the last one of its kind, and hides it after its own full time. */
export function showForAWhile(
  dispatch: AppDispatch,
  message: string,
  set: SetMessage,
  duration = TOAST_DURATION,
): void {
  dispatch(set(message));
  if (set === setToastMessage) {
    coveredUntil = Date.now() + duration;
    hideAfter(dispatch, set, duration);
    if (!timers.has(setToastErrorMessage)) return;
  }
  // An error must not disappear unread behind an ordinary toast: its time begins when that toast has gone.
  const isCovered = Boolean(store.getState().event.toastMessage);
  hideAfter(dispatch, setToastErrorMessage, (isCovered ? coveredUntil - Date.now() : 0) + TOAST_DURATION);
}
