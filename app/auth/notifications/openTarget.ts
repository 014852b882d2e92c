import { createSlot } from '@/core/slot';
import type { AppThunk } from '@/core/store/storeReference';
import type { NotificationState } from './notificationSlice';
import type { TypeNotification } from './notificationTypes';

export type OpenTarget = (target: NotificationState) => AppThunk<Promise<void>>;

const openers = createSlot<Partial<Record<string, OpenTarget>>>('the openers of notifications');

/** The shell says which area opens which kind of target. */
export function registerNotificationOpeners(table: Partial<Record<TypeNotification, OpenTarget>>): void {
  openers.fill(table);
}

/** Opens what the last tapped notification is about; a target that nobody opens goes on waiting. */
export const onNotificationRedirect = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const target = getState().notification;
  const open = openers.read()[target.notificationType];
  if (open) await dispatch(open(target));
};
