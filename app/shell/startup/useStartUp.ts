import { useEffect, useState } from 'react';

import { readPairing } from '@/auth/pairing/readPairing';
import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { store } from '@/core/store/storeReference';
import { logError } from '@/platform/log';
import { network } from '@/platform/network';
import { splash } from '@/platform/splash';

/** What is ready: nothing, the answer whether the device is paired, or the first screen as well. */
export type StartUp = 'loading' | 'known' | 'drawn';

export function useStartUp(): StartUp {
  const [startUp, setStartUp] = useState<StartUp>('loading');

  // Known before anybody can log in: without network a login asks the device, not the server.
  useEffect(() => network.addListener((isConnected) => store.dispatch(setInternetConnection(isConnected))), []);

  useEffect(() => {
    void store.dispatch(readPairing()).then(() => {
      splash.hide().catch((error: unknown) => logError('splash', error));
      setStartUp('known');
    });
  }, []);

  useEffect(() => {
    if (startUp !== 'known') return undefined;
    // The first screen is on the glass once the next frame has ended.
    const frame = requestAnimationFrame(() => setTimeout(() => setStartUp('drawn')));
    return () => cancelAnimationFrame(frame);
  }, [startUp]);

  return startUp;
}
