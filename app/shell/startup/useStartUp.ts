import { useEffect, useState } from 'react';

import { hearNetwork } from '@/auth/connection/reach';
import { readPairing } from '@/auth/pairing/readPairing';
import { store } from '@/core/store/storeReference';
import { logFailure } from '@/platform/log';
import { network } from '@/platform/network';
import { splash } from '@/platform/splash';

/** How far the start is: "known" once the app knows whether it is paired, "drawn" once the first screen is visible. */
export type StartUp = 'loading' | 'known' | 'drawn';

export function useStartUp(): StartUp {
  const [startUp, setStartUp] = useState<StartUp>('loading');

  // The state of the network must be known before a login: without network the login uses the device's memory.
  useEffect(() => network.addListener((isConnected) => store.dispatch(hearNetwork(isConnected))), []);

  useEffect(() => {
    void store.dispatch(readPairing()).then(() => {
      splash.hide().catch(logFailure('splash'));
      setStartUp('known');
    });
  }, []);

  useEffect(() => {
    if (startUp !== 'known') return undefined;
    // The first screen is visible once the next frame has ended.
    const frame = requestAnimationFrame(() => setTimeout(() => setStartUp('drawn')));
    return () => cancelAnimationFrame(frame);
  }, [startUp]);

  return startUp;
}
