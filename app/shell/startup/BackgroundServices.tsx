import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { runPostponedSteps } from '@/auth/connection/connectionSteps';
import { getConfigurationFront, getFeatureConfiguration } from '@/auth/connection/getFeatureConfiguration';
import { configurePush } from '@/auth/notifications/configurePush';
import { onNotificationRedirect } from '@/auth/notifications/openTarget';
import { useCommonSelector } from '@/core/store/hooks';
import { type AppThunk, store } from '@/core/store/storeReference';
import { removeCopies } from '@/messagerie/fichiers/temporaryCopies';
import { logError } from '@/platform/log';
import { Glyph } from '@/ui/icons/Glyph';
import { arrangeMeetings } from '../meetings';
import { useDeviceListeners } from './useDeviceListeners';
import { useResume } from './useResume';
import { useTeleconsultationLinks } from './useTeleconsultationLinks';

arrangeMeetings();

/** What a start or a login had to do without comes with the network. */
const catchUp = (): AppThunk<Promise<void>> => async (dispatch) => {
  await dispatch(getConfigurationFront());
  await dispatch(runPostponedSteps());
};

/** What the app does behind its screens. It starts once the first one is drawn, which nobody should wait for. */
export function BackgroundServices() {
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);

  useEffect(() => {
    void store.dispatch(getFeatureConfiguration());
    configurePush().catch((error: unknown) => logError('configurePush', error));
    // A tap may have brought the root back to somebody who is still connected.
    void store.dispatch(onNotificationRedirect());
    removeCopies();
  }, []);
  useEffect(() => {
    if (isOnline) void store.dispatch(catchUp());
  }, [isOnline]);
  useResume();
  useTeleconsultationLinks();
  useDeviceListeners();
  // The first glyph fetches the font of all others, before anybody looks for a button.
  return (
    <View style={styles.hidden}>
      <Glyph name="bars" size={20} />
    </View>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
