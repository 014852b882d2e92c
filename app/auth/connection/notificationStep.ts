import { onNotificationRedirect } from '../notifications/openTarget';
import type { ConnectionStep } from './connectionSteps';

/** Opens the target of a notification that was tapped before the connection. */
export const notificationStep: ConnectionStep = {
  name: 'onNotificationRedirect',
  isForLoginOnly: true,
  start: onNotificationRedirect,
};
