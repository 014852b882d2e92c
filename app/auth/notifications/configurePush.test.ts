/** @jest-environment node */
import { push } from '@/platform/push';
import { startStore } from '@/testing/startStore';
import { configurePush } from './configurePush';

jest.mock('@/platform/push', () => ({
  push: {
    setBadgeCount: async () => undefined,
    createChannel: async () => undefined,
    requestPermission: jest.fn(async () => true),
    getToken: async () => 'token',
    getInitialMessage: async () => null,
    onTokenRefresh: jest.fn(),
    onOpened: jest.fn(),
    onMessage: jest.fn(),
  },
}));

test('notifications that were refused are followed once the phone’s settings allow them', async () => {
  startStore();
  jest.mocked(push.requestPermission).mockResolvedValueOnce(false);
  await configurePush();
  expect(push.onOpened).not.toHaveBeenCalled();
  await configurePush();
  await configurePush();
  expect(push.onOpened).toHaveBeenCalledTimes(1);
  expect(push.onMessage).toHaveBeenCalledTimes(1);
});
