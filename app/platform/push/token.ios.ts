import Constants from 'expo-constants';
import { getDevicePushTokenAsync, getPermissionsAsync, IosAuthorizationStatus } from 'expo-notifications';

import { logFailure } from '../log';
import type { PushToken } from './types';

/** A build without the Firebase file lacks the library's native half: loading the library there would crash the app. */
const isLinked = Constants.expoConfig?.extra?.hasIosFirebase === true;

const loadFirebase = () => import('@react-native-firebase/messaging');

/** The server sends through Firebase, which gives a token of its own in exchange for Apple's. */
export const pushToken: PushToken = {
  async getToken() {
    if (!isLinked) throw new Error('This build has no Firebase file.');
    // The system gives a token also while it shows no notifications: the server would take the phone for reachable.
    const { ios } = await getPermissionsAsync();
    if (ios?.status === IosAuthorizationStatus.DENIED) throw new Error('Notifications are not allowed.');
    const { getMessaging, getToken, setAPNSToken } = await loadFirebase();
    const { data } = await getDevicePushTokenAsync();
    await setAPNSToken(getMessaging(), String(data));
    return getToken(getMessaging());
  },
  async deleteToken() {
    if (!isLinked) return;
    const { deleteToken, getMessaging } = await loadFirebase();
    await deleteToken(getMessaging());
  },
  onTokenRefresh(listener) {
    if (!isLinked) return () => undefined;
    const listening = loadFirebase()
      .then(({ getMessaging, onTokenRefresh }) => onTokenRefresh(getMessaging(), listener))
      .catch(logFailure('onTokenRefresh'));
    return () => void listening.then((remove) => remove?.());
  },
};
