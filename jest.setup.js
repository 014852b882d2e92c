jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
// Native modules that Expo's test preset doesn't replace.
jest.mock('expo-intent-launcher', () => ({ startActivityAsync: jest.fn() }));
jest.mock('react-native-blob-util', () => ({}));
jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

// Stand-ins for the device services and the network. A test about one of them gets the real one by `jest.unmock`.
jest.mock('./app/platform/log', () => {
  const log = jest.createMockFromModule('./app/platform/log');
  return { ...log, logFailure: (event) => (error) => log.logError(event, error) };
});
jest.mock('./app/platform/guid', () => jest.requireActual('./app/platform/guid/index.web'));
for (const service of ['certificate', 'deviceInfo', 'http', 'keychain']) {
  jest.doMock(`./app/platform/${service}`, () => jest.requireActual(`./app/testing/platform/${service}`));
}

// Tests have no layout: lists are told that they are 900 points high, and each of their rows 50.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: 400, height: 900 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: 400, height: 0 }),
  measureItemLayout: () => ({ x: 0, y: 0, width: 400, height: 50 }),
}));
// A list draws its other rows one frame after the first, when a test no longer waits: here it draws all at once.
jest.mock('@shopify/flash-list/dist/recyclerview/hooks/useOnLoad', () => {
  const { useState } = jest.requireActual('react');
  const { useOnLoad } = jest.requireActual('@shopify/flash-list/dist/recyclerview/hooks/useOnLoad');
  function useOnListLoad(list, onLoad) {
    'use no memo';
    const [isLoaded, setIsLoaded] = useState(false);
    useOnLoad(list, () => {
      onLoad?.({ elapsedTimeInMs: 0 });
      setIsLoaded(true);
    });
    return { isLoaded };
  }
  return { useOnLoad, useOnListLoad };
});

// Tests answer an alert at once.
jest.mock('./app/platform/alert/glance', () => ({ startGlance: () => () => false }));

// The web view's native half exists only on a phone.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

// The date picker asks for its native module as soon as it is loaded.
jest.mock('@react-native-community/datetimepicker', () => ({
  __esModule: true,
  default: () => null,
  DateTimePickerAndroid: { open: () => undefined, dismiss: () => Promise.resolve(true) },
}));

// The contacts library extends classes of its native module, which tests lack.
jest.mock('expo-contacts', () => ({}));
// The library refuses to load without its native half.
jest.mock('expo-notifications', () => ({
  getDevicePushTokenAsync: async () => ({ data: 'token' }),
  unregisterForNotificationsAsync: async () => undefined,
}));
