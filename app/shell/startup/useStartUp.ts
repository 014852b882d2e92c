import { useEffect, useState } from 'react';

import { getFeatureConfiguration } from '../../auth/connection/getFeatureConfiguration';
import { configurePush } from '../../auth/notifications/configurePush';
import { readPairing } from '../../auth/pairing/readPairing';
import { store } from '../../core/store/storeReference';
import { logError } from '../../platform/log';
import { splash } from '../../platform/splash';

/** Starts what the app does once when it opens; true until it is known whether the device is paired. */
export function useStartUp(): boolean {
  const [isLoading, setIsLoading] = useState(true);

  useEffect(() => {
    void store.dispatch(getFeatureConfiguration());
    configurePush().catch((error: unknown) => logError('configurePush', error));
    void store.dispatch(readPairing()).then(() => {
      splash.hide().catch((error: unknown) => logError('splash', error));
      setIsLoading(false);
    });
  }, []);

  return isLoading;
}
