import { onNetworkReport } from '../phone/events';
import type { Network } from './types';

let last: boolean | undefined;

export const network: Network = {
  addListener(listener) {
    if (last !== undefined) listener(last);
    return onNetworkReport(({ isConnected }) => {
      last = isConnected;
      listener(isConnected);
    });
  },
};
