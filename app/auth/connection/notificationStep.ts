import { onNotificationRedirect } from '../notifications/openTarget';
import type { ConnectionStep } from './connectionSteps';

/** Opens what a notification tapped before the connection is about; one tapped since then opens by itself. */
export const notificationStep: ConnectionStep = {
  name: 'onNotificationRedirect',
  start:
    ({ hasNotification }) =>
    async (dispatch) => {
      if (hasNotification) await dispatch(onNotificationRedirect());
    },
};
