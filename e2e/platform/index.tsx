import { AppRegistry } from 'react-native';

import { alert } from '../../app/platform/alert';
import { appInfo } from '../../app/platform/appInfo';
import { appState } from '../../app/platform/appState';
import { backButton } from '../../app/platform/backButton';
import { biometrics } from '../../app/platform/biometrics';
import { clipboard } from '../../app/platform/clipboard';
import { deviceInfo } from '../../app/platform/deviceInfo';
import { HtmlText } from '../../app/platform/html';
import { keychain } from '../../app/platform/keychain';
import { links } from '../../app/platform/links';
import { network } from '../../app/platform/network';
import { push } from '../../app/platform/push';
import { storeVersion } from '../../app/platform/storeVersion';
import * as trials from './trials';

// An empty app whose page hands the device services to the tests.
const services = {
  ...{ alert, appInfo, appState, backButton, biometrics, clipboard, deviceInfo, keychain, links, network, push },
  ...{ storeVersion, ...trials },
};

declare global {
  var device: typeof services;
  /** What the listeners of a test have heard. */
  var heard: unknown[];
}

globalThis.device = services;
globalThis.heard = [];

const Page = () => (
  <HtmlText html={'<p onclick="heard.push(1)">Voir <a href="https://aide.example/">l&rsquo;aide</a></p>'} />
);

AppRegistry.registerComponent('Services', () => Page);
AppRegistry.runApplication('Services', { rootTag: document.getElementById('root') });
