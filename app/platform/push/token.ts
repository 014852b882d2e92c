import { addPushTokenListener, getDevicePushTokenAsync } from 'expo-notifications';

import type { PushToken } from './types';

/** Android's device token is Firebase's already. */
export const pushToken: PushToken = {
  getToken: async () => String((await getDevicePushTokenAsync()).data),
  onTokenRefresh(listener) {
    const subscription = addPushTokenListener(({ data }) => listener(String(data)));
    return () => subscription.remove();
  },
};
