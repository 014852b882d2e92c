import { useCommonSelector } from '@/core/store/hooks';
import { GlobalAlert } from './GlobalAlert';

/** Shows the message that the server has for all users, after the connection. */
export function ModalAlertComponent() {
  const isVisible = useCommonSelector((state) => state.event.isModalAlertVisible);
  const alert = useCommonSelector((state) => state.event.globalAlert);

  return isVisible ? <GlobalAlert alert={alert} /> : null;
}
