import { getLastNotificationResponse, type NotificationResponse } from 'expo-notifications';
import { DeviceEventEmitter, Platform } from 'react-native';

import { appState } from '../appState';
import { push } from './index';

// The library's own listeners run here, without its parts that need a device when they are loaded.
jest.mock('expo-notifications', () => ({
  ...jest.requireActual('expo-notifications/build/NotificationsEmitter'),
  getLastNotificationResponse: jest.fn(),
  clearLastNotificationResponse: jest.fn(),
}));

// An iPhone reports the taps of an active app apart.
beforeEach(() => jest.spyOn(appState, 'getCurrent').mockReturnValue('background'));

test('a tap on what the phone has shown gives its data, without a text', () => {
  const listener = jest.fn();
  const remove = push.onOpened(listener);
  // The data that the library's `toResponseBundleFromExtras` makes of a tapped notification,
  // with Firebase's own entries.
  const data = { type: 'visio', idConversation: '12', 'google.message_id': '0:1', 'google.sent_time': 1, from: '9' };
  DeviceEventEmitter.emit('onDidReceiveNotificationResponse', {
    actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
    notification: {
      date: 1,
      request: { identifier: '0:1', trigger: { type: 'push', channelId: null }, content: { title: null, data } },
    },
  });
  remove();
  const sentAt = Platform.OS === 'ios' ? 1000 : 1;
  expect(listener.mock.calls).toEqual([
    [{ data: expect.objectContaining({ type: 'visio', idConversation: '12' }), sentAt }],
  ]);
});

test('the tap that started the app counts once, and a later notification under its identifier counts too', async () => {
  const tapOn = (date: number) => ({
    notification: { date, request: { identifier: 'tag', trigger: null, content: { data: { date } } } },
  });
  jest.mocked(getLastNotificationResponse).mockReturnValue(tapOn(1) as unknown as NotificationResponse);
  expect((await push.getInitialMessage())?.data).toEqual({ date: '1' });
  const listener = jest.fn();
  const remove = push.onOpened(listener);
  for (const date of [1, 2]) DeviceEventEmitter.emit('onDidReceiveNotificationResponse', tapOn(date));
  remove();
  expect(listener.mock.calls).toEqual([[expect.objectContaining({ data: { date: '2' } })]]);
});
