import { DeviceEventEmitter } from 'react-native';

import { push } from './index';

// The library's own listeners, without the parts that need a device as soon as they are loaded.
jest.mock('expo-notifications', () => jest.requireActual('expo-notifications/build/NotificationsEmitter'));

test('a tap on what Android has shown gives its data, without a text', () => {
  const listener = jest.fn();
  const remove = push.onOpened(listener);
  // As the library's `toResponseBundleFromExtras` writes it: the extras of the intent, Firebase's own among them.
  const data = { type: 'visio', idConversation: '12', 'google.message_id': '0:1', 'google.sent_time': 1, from: '9' };
  DeviceEventEmitter.emit('onDidReceiveNotificationResponse', {
    actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
    notification: {
      date: 1,
      request: { identifier: '0:1', trigger: { type: 'push', channelId: null }, content: { title: null, data } },
    },
  });
  remove();
  expect(listener.mock.calls).toEqual([[{ data: expect.objectContaining({ type: 'visio', idConversation: '12' }) }]]);
});
