import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  AndroidImportance,
  clearLastNotificationResponse,
  dismissAllNotificationsAsync,
  getLastNotificationResponse,
  IosAuthorizationStatus,
  type Notification,
  type NotificationResponse,
  requestPermissionsAsync,
  setBadgeCountAsync,
  setNotificationChannelAsync,
} from 'expo-notifications';
import { Platform } from 'react-native';

import { appState } from '../appState';
import { pushToken } from './token';
import { toPushMessage } from './toPushMessage';
import type { Push, PushMessage } from './types';

export type { PushChannel, PushMessage } from './types';

const isIos = Platform.OS === 'ios';

/** The notification that started the app: the system may report it a second time, to the first listener. */
let launchIdentifier: string | undefined;

/** A notification that replaces another has the same identifier: only the date tells them apart. */
const identify = ({ notification }: NotificationResponse) => `${notification.request.identifier} ${notification.date}`;
/** The library's date is in seconds on an iPhone, in milliseconds on Android, and 0 there when it is unknown. */
const read = ({ date, request }: Notification): PushMessage => ({
  ...toPushMessage(request),
  sentAt: (isIos ? date * 1000 : date) || undefined,
});

function onPress(listener: (message: PushMessage) => void, shouldBeInFront: boolean): () => void {
  const subscription = addNotificationResponseReceivedListener((response) => {
    const isInFront = isIos && appState.getCurrent() === 'active';
    if (isInFront === shouldBeInFront && identify(response) !== launchIdentifier) listener(read(response.notification));
  });
  return () => subscription.remove();
}

export const push: Push = {
  async setBadgeCount(count) {
    await setBadgeCountAsync(count);
  },
  async createChannel({ id, name, description, sound }) {
    if (isIos) return;
    await setNotificationChannelAsync(id, {
      name,
      description,
      importance: AndroidImportance.HIGH,
      enableVibrate: true,
      ...(sound === 'default' ? {} : { sound }),
    });
  },
  async requestPermission() {
    const { ios } = await requestPermissionsAsync({ ios: { allowAlert: true, allowSound: true, allowBadge: true } });
    if (!isIos) return true;
    return ios?.status === IosAuthorizationStatus.AUTHORIZED || ios?.status === IosAuthorizationStatus.PROVISIONAL;
  },
  ...pushToken,
  onMessage(listener) {
    const subscription = addNotificationReceivedListener((notification) => listener(read(notification)));
    return () => subscription.remove();
  },
  onOpened: (listener) => onPress(listener, false),
  onForegroundPress: (listener) => onPress(listener, true),
  async getInitialMessage() {
    const response = getLastNotificationResponse();
    if (!response) return null;
    launchIdentifier = identify(response);
    clearLastNotificationResponse();
    return read(response.notification);
  },
  cancelDisplayed: () => dismissAllNotificationsAsync(),
};
