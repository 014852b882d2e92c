import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { runPostponedSteps } from '@/auth/connection/connectionSteps';
import {
  forgetLoading,
  getConfigurationFront,
  getFeatureConfiguration,
} from '@/auth/connection/getFeatureConfiguration';
import { checkCertificate } from '@/auth/connection/offerRenewal';
import { registerMissingDevice } from '@/auth/connection/updatePushNotifId';
import { configurePush } from '@/auth/notifications/configurePush';
import { onNotificationRedirect } from '@/auth/notifications/openTarget';
import { removeCopies } from '@/core/files/temporaryCopies';
import { useCommonSelector } from '@/core/store/hooks';
import { type AppThunk, store } from '@/core/store/storeReference';
import { logFailure } from '@/platform/log';
import { Glyph } from '@/ui/icons/Glyph';
import { useDeviceListeners } from './useDeviceListeners';
import { useResume } from './useResume';
import { useTeleconsultationLinks } from './useTeleconsultationLinks';

/**
 * Loads what was left out without network: the server's configuration, and the steps that follow a login. It also tells
 * of a certificate that ended meanwhile, with which nothing loads.
 */
const catchUp = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(checkCertificate()).catch(logFailure('checkCertificate'));
  await dispatch(getConfigurationFront());
  void dispatch(registerMissingDevice());
  await dispatch(runPostponedSteps());
};

/** The work of the app that shows nothing. It is mounted after the first screen, so as not to delay it. */
export function BackgroundServices() {
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);

  useEffect(() => {
    void store.dispatch(getFeatureConfiguration());
    configurePush().catch(logFailure('configurePush'));
    // The app may have been opened by tapping a notification while its user was still connected.
    void store.dispatch(onNotificationRedirect());
    // When the system draws a running app anew, the files of the messages being written must stay.
    if (!store.getState().userConnectionInfos.idTechPsIdentifie) removeCopies();
  }, []);
  useEffect(() => {
    if (isOnline) void store.dispatch(catchUp());
    else forgetLoading();
  }, [isOnline]);
  useResume();
  useTeleconsultationLinks();
  useDeviceListeners();
  // Drawing one glyph loads the icon font, before a screen needs it.
  return (
    <View style={styles.hidden}>
      <Glyph name="bars" size={20} />
    </View>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
