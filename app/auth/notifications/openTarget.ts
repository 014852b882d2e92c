import { NavigationService } from '@/core/navigation/NavigationService';
import { createSlot } from '@/core/slot';
import type { AppThunk } from '@/core/store/storeReference';
import type { NotificationState } from './notificationSlice';
import type { TypeNotification } from './notificationTypes';
import { endRedirection } from './redirect';

export type OpenTarget = (target: NotificationState) => AppThunk<Promise<void>>;

const openers = createSlot<Partial<Record<string, OpenTarget>>>('the openers of notifications');

/** The shell registers, for each kind of target, the action that opens it. */
export function registerNotificationOpeners(table: Partial<Record<TypeNotification, OpenTarget>>): void {
  openers.fill(table);
}

/**
 * Opens the target of the last tapped notification, once. It waits until the connected navigator is shown: before that
 * no screen could open, and a message would be marked read without having been seen.
 */
export const onNotificationRedirect = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { notification: target, userConnectionInfos } = getState();
  if (!target.notificationType || !userConnectionInfos.idTechPsIdentifie || !NavigationService.isOpen('Home')) return;
  const open = openers.read()[target.notificationType];
  dispatch(endRedirection());
  if (open) await dispatch(open(target));
};
