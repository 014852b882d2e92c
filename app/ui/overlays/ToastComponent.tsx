import { useCommonSelector } from '@/core/store/hooks';
import { Toast } from './Toast';
import { useIsOnTop } from './topLayer';

/** Shows one message at a time: an ordinary one first, then an error. */
export function ToastComponent() {
  const message = useCommonSelector((state) => state.event.toastMessage);
  const errorMessage = useCommonSelector((state) => state.event.toastErrorMessage);
  const counts = useCommonSelector((state) => state.event.toastCounts);
  const isOnTop = useIsOnTop();

  if (!isOnTop) return null;
  // A new key for each message: a screen reader must hear the second of two equal failures too.
  if (message) return <Toast key={`message ${counts.toastMessage}`} message={message} />;
  if (errorMessage) return <Toast key={`error ${counts.toastErrorMessage}`} message={errorMessage} isError />;
  return null;
}
