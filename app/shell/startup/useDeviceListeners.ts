import { useEffect } from 'react';

import { onNotification } from '@/auth/notifications/onNotification';
import { setInternetConnection, setKeyboardVisibilityState } from '@/core/store/globalStatusSlice';
import { store } from '@/core/store/storeReference';
import { keyboard } from '@/platform/keyboard';
import { network } from '@/platform/network';
import { push } from '@/platform/push';

/** Keeps the store's picture of the device: network, keyboard, notifications pressed in the foreground. */
export function useDeviceListeners(): void {
  useEffect(() => {
    const removals = [
      push.onForegroundPress((message) => onNotification(message, true)),
      keyboard.addListener('didShow', () => store.dispatch(setKeyboardVisibilityState(true))),
      keyboard.addListener('didHide', () => store.dispatch(setKeyboardVisibilityState(false))),
      network.addListener((isConnected) => store.dispatch(setInternetConnection(isConnected))),
    ];
    return () => removals.forEach((remove) => remove());
  }, []);
}
