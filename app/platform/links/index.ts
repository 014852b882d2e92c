import { openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';

import { requireOpenable } from './openableAddress';
import type { Links } from './types';

export { openableAddress } from './openableAddress';

export const links: Links = {
  addListener(listener) {
    const subscription = Linking.addEventListener('url', listener);
    return () => subscription.remove();
  },
  getLaunchLink: () => Linking.getInitialURL(),
  async open(address) {
    await Linking.openURL(requireOpenable(address));
  },
  isInAppBrowserAvailable: async () => true,
  async openInAppBrowser(address, toolbarColor) {
    await openBrowserAsync(requireOpenable(address), {
      dismissButtonStyle: 'done',
      showTitle: true,
      enableBarCollapsing: true,
      enableDefaultShareMenuItem: true,
      readerMode: false,
      toolbarColor,
    });
  },
};
