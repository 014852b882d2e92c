/*
 * Starts an app with one small page and puts the device services and the trials on the global
 * object, where tests reach them through `page.evaluate`.
 */
import { AppRegistry } from 'react-native';

import { alert } from '@/platform/alert';
import { appInfo } from '@/platform/appInfo';
import { appState } from '@/platform/appState';
import { backButton } from '@/platform/backButton';
import { biometrics } from '@/platform/biometrics';
import { clipboard } from '@/platform/clipboard';
import { deviceInfo } from '@/platform/deviceInfo';
import { HtmlText } from '@/ui/html/HtmlText';
import { keychain } from '@/platform/keychain';
import { links } from '@/platform/links';
import { network } from '@/platform/network';
import { push } from '@/platform/push';
import { storeVersion } from '@/platform/storeVersion';
import * as trials from './trials';

// An empty app whose page gives the tests access to the device services.
const services = {
  alert,
  appInfo,
  appState,
  backButton,
  biometrics,
  clipboard,
  deviceInfo,
  keychain,
  links,
  network,
  push,
  storeVersion,
  ...trials,
};

declare global {
  // `var` is needed here: a global declared with `let` or `const` would not be typed as a property
  // of `globalThis`.
  var device: typeof services;
  /** The events that a test's listeners have heard. */
  var heard: unknown[];
}

globalThis.device = services;
globalThis.heard = [];

/**
 * The HTML carries an `onclick` that would push 1 into `heard` if it were kept and run, and an
 * entity that must be shown as an apostrophe.
 */
const Page = () => (
  <HtmlText html={'<p onclick="heard.push(1)">Voir <a href="https://aide.example/">l&rsquo;aide</a></p>'} />
);

AppRegistry.registerComponent('Services', () => Page);
AppRegistry.runApplication('Services', { rootTag: document.getElementById('root') });
