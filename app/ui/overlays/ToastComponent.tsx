import { useCommonSelector } from '@/core/store/hooks';
import { Toast } from './Toast';
import { useIsOnTop } from './topLayer';

/** Shows one message at a time: an ordinary one first, then an error. */
export function ToastComponent() {
  const message = useCommonSelector((state) => state.event.toastMessage);
  const errorMessage = useCommonSelector((state) => state.event.toastErrorMessage);
  const isOnTop = useIsOnTop();

  if (!isOnTop) return null;
  if (message) return <Toast key="message" message={message} />;
  if (errorMessage) return <Toast key="error" message={errorMessage} isError />;
  return null;
}
