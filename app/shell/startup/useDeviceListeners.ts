import { useEffect } from 'react';

import { onNotification } from '@/auth/notifications/onNotification';
import { setKeyboardVisibilityState } from '@/core/store/globalStatusSlice';
import { store } from '@/core/store/storeReference';
import { keyboard } from '@/platform/keyboard';
import { push } from '@/platform/push';

/** Follows the keyboard, and the notifications pressed in the foreground. */
export function useDeviceListeners(): void {
  useEffect(() => {
    const removals = [
      push.onForegroundPress((message) => onNotification(message, true)),
      keyboard.addListener('didShow', () => store.dispatch(setKeyboardVisibilityState(true))),
      keyboard.addListener('didHide', () => store.dispatch(setKeyboardVisibilityState(false))),
    ];
    return () => removals.forEach((remove) => remove());
  }, []);
}
