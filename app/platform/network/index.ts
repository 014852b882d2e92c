import { addEventListener } from '@react-native-community/netinfo';

import type { Network } from './types';

export const network: Network = {
  addListener: (listener) => addEventListener(({ isConnected }) => listener(isConnected !== false)),
};
