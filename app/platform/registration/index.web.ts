// Brings what fetches the bundle's other parts.
import 'expo';

import { AppRegistry } from 'react-native';

import type { RegisterApp } from './types';

export const registerApp: RegisterApp = (name, component) => {
  AppRegistry.registerComponent(name, () => component);
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
};
