import { NavigationService } from '@/core/navigation/NavigationService';
import { createSlot } from '@/core/slot';
import type { AppThunk } from '@/core/store/storeReference';
import type { NotificationState } from './notificationSlice';
import type { TypeNotification } from './notificationTypes';
import { endRedirection } from './redirect';

export type OpenTarget = (target: NotificationState) => AppThunk<Promise<void>>;

const openers = createSlot<Partial<Record<string, OpenTarget>>>('the openers of notifications');

/** The shell says which area opens which kind of target. */
export function registerNotificationOpeners(table: Partial<Record<TypeNotification, OpenTarget>>): void {
  openers.fill(table);
}

/**
 * Opens what the last tapped notification is about, once. The target waits while the connected navigator isn't shown:
 * no screen could open, and a message would be marked read that nobody saw.
 */
export const onNotificationRedirect = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { notification: target, userConnectionInfos } = getState();
  if (!target.notificationType || !userConnectionInfos.idTechPsIdentifie || !NavigationService.isOpen('Home')) return;
  const open = openers.read()[target.notificationType];
  dispatch(endRedirection());
  if (open) await dispatch(open(target));
};
