import { addPushTokenListener, getDevicePushTokenAsync, unregisterForNotificationsAsync } from 'expo-notifications';

import type { PushToken } from './types';

/** On Android the device's token already is Firebase's. */
export const pushToken: PushToken = {
  getToken: async () => String((await getDevicePushTokenAsync()).data),
  deleteToken: () => unregisterForNotificationsAsync(),
  onTokenRefresh(listener) {
    const subscription = addPushTokenListener(({ data }) => listener(String(data)));
    return () => subscription.remove();
  },
};
