import { addEventListener, configure } from '@react-native-community/netinfo';

import type { Network } from './types';

// On iOS the library would call an outside server every minute, to set a flag that the app doesn't read.
configure({ reachabilityShouldRun: () => false });

export const network: Network = {
  addListener: (listener) => addEventListener(({ isConnected }) => listener(isConnected !== false)),
};
