// Expo's package loads the other parts of the bundle on demand.
import 'expo';

import { AppRegistry } from 'react-native';

import type { RegisterApp } from './types';

export const registerApp: RegisterApp = (name, component) => {
  AppRegistry.registerComponent(name, () => component);
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
};
