import { setRegisterIdFirebase } from '@/core/store/globalStatusSlice';
import { store } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import { push } from '@/platform/push';
import { storage } from '@/platform/storage';

const IS_DISCARDED = 'isPushTokenDiscarded';

/** Asks for the token by which servers address this device. One that was discarded is replaced first. */
export async function getFcmToken(): Promise<void> {
  try {
    if (await storage.getItem(IS_DISCARDED)) {
      await push.deleteToken();
      await storage.removeItem(IS_DISCARDED);
    }
    const token = await push.getToken();
    if (token) store.dispatch(setRegisterIdFirebase(token));
  } catch (error) {
    logError('getFcmToken', error);
  }
}

/**
 * Stops the former user's notifications when the server can't do it: after a reset the device has no certificate for
 * that request, and after a logout the server may not have answered. Without network the old token is deleted at the
 * next start or login.
 */
export async function discardFcmToken(): Promise<void> {
  await storage.setItem(IS_DISCARDED, 'true');
  store.dispatch(setRegisterIdFirebase(null));
  void getFcmToken();
}
