import { requireOptionalNativeModule } from 'expo';
import { openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';

import { logFailure } from '../log';
import { requireOpenable } from './openableAddress';
import type { Links } from './types';

export { openableAddress } from './openableAddress';

/** Android only: makes the system forget the newest link, which it would give again after "Relancer l’application". */
const launchLink = requireOptionalNativeModule<{ forget(): Promise<void> }>('LaunchLink');
const forget = () => launchLink?.forget().catch(logFailure('forget link'));

export const links: Links = {
  addListener(listener) {
    const subscription = Linking.addEventListener('url', (event) => {
      void forget();
      listener(event);
    });
    return () => subscription.remove();
  },
  async getLaunchLink() {
    const link = await Linking.getInitialURL();
    await forget();
    return link;
  },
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
