import 'react-native-gesture-handler';

import { registerApp } from '../platform/registration';
import { App } from './App';

registerApp('Kalyra', App);
