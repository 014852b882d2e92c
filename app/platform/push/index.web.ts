import { appState } from '../appState';
import { askPhone } from '../phone/askPhone';
import { onPush, onPushOpened } from '../phone/events';
import type { Push, PushMessage } from './types';

export type { PushChannel, PushMessage } from './types';

const nothingToListenTo = () => () => undefined;

/**
 * `demo/phone`, which serves the page, receives the messages, shows them while the page is hidden, and reports taps.
 */
export const push: Push = {
  async setBadgeCount(count) {
    await askPhone('badge', { count });
  },
  createChannel: async () => undefined,
  requestPermission: async () => true,
  getToken: async () => (await askPhone<{ token: string }>('token')).token,
  deleteToken: async () => void (await askPhone('deleteToken')),
  // Here a token changes only when it is deleted.
  onTokenRefresh: nothingToListenTo,
  onMessage: (listener) =>
    onPush(({ id, message }) => {
      if (appState.getCurrent() === 'active') void askPhone('seen', { id });
      listener(message);
    }),
  onOpened: onPushOpened,
  onForegroundPress: nothingToListenTo,
  getInitialMessage: async () => (await askPhone<{ message: PushMessage | null }>('launch')).message,
  async cancelDisplayed() {
    await askPhone('cancelDisplayed');
  },
};
