import { onNotificationRedirect } from '../notifications/openTarget';
import type { ConnectionStep } from './connectionSteps';

/** Opens what a notification tapped before the connection is about. */
export const notificationStep: ConnectionStep = {
  name: 'onNotificationRedirect',
  isForLoginOnly: true,
  start: onNotificationRedirect,
};
