import { setToastErrorMessage, setToastMessage } from './eventSlice';
import { type AppDispatch, store } from './storeReference';

const TOAST_DURATION = 3000;

type SetMessage = typeof setToastMessage | typeof setToastErrorMessage;

/** The timers that will hide the two toasts. */
const timers = new Map<SetMessage, ReturnType<typeof setTimeout>>();
/** When the ordinary message goes, which covers an error until then. */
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
  // A failure must not vanish unread behind an ordinary message: its time begins once that one has gone.
  const isCovered = Boolean(store.getState().event.toastMessage);
  hideAfter(dispatch, setToastErrorMessage, (isCovered ? coveredUntil - Date.now() : 0) + TOAST_DURATION);
}
