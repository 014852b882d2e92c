jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
// Native modules that the test preset lacks.
jest.mock('expo-intent-launcher', () => ({ startActivityAsync: jest.fn() }));
jest.mock('react-native-blob-util', () => ({}));
jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

// The phone and the network as the tests play them. A test about one of them takes it back with `jest.unmock`.
jest.mock('./app/platform/log');
jest.mock('./app/platform/guid', () => jest.requireActual('./app/platform/guid/index.web'));
for (const service of ['certificate', 'deviceInfo', 'http', 'keychain']) {
  jest.doMock(`./app/platform/${service}`, () => jest.requireActual(`./app/testing/platform/${service}`));
}

// Nothing is laid out in a test: lists are told that they are 900 points high, and each of their rows 50.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: 400, height: 900 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: 400, height: 0 }),
  measureItemLayout: () => ({ x: 0, y: 0, width: 400, height: 50 }),
}));
// A list draws the rest of its rows one frame after the first, when a test no longer waits: let it do so at once.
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

// The web view's native half exists on a phone only.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

// The library asks for its native module as soon as it is loaded.
jest.mock('@react-native-community/datetimepicker', () => ({
  __esModule: true,
  default: () => null,
  DateTimePickerAndroid: { open: () => undefined, dismiss: () => Promise.resolve(true) },
}));

// Its classes extend those of the native module.
jest.mock('expo-contacts', () => ({}));
