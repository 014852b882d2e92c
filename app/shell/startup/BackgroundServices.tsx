import { useEffect } from 'react';

import { getFeatureConfiguration } from '../../auth/connection/getFeatureConfiguration';
import { configurePush } from '../../auth/notifications/configurePush';
import { store } from '../../core/store/storeReference';
import { logError } from '../../platform/log';
import { arrangeMeetings } from '../meetings';
import { useDeviceListeners } from './useDeviceListeners';
import { useResume } from './useResume';
import { useTeleconsultationLinks } from './useTeleconsultationLinks';

arrangeMeetings();

/** What the app does behind its screens. It starts once the first one is drawn, which nobody should wait for. */
export function BackgroundServices() {
  useEffect(() => {
    // Asked before the network has reported: a start always tries.
    void store.dispatch(getFeatureConfiguration());
    configurePush().catch((error: unknown) => logError('configurePush', error));
  }, []);
  useResume();
  useTeleconsultationLinks();
  useDeviceListeners();
  return null;
}
