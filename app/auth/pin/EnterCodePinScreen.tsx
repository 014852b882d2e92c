import { useEffect, useState } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { useCommonDispatch } from '@/core/store/hooks';
import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import { logFailure } from '@/platform/log';
import { storage } from '@/platform/storage';
import { appStyles } from '@/ui/styles/appStyles';
import { connectUser } from '../connection/connectUser';
import { reinitCompte } from '../connection/reinitCompte';
import { hasDeclinedBiometrics } from './askForBiometrics';
import { PINCodeKestral } from './PINCodeKestral';
import { ResetAccount } from './ResetAccount';
import { useMobileLandscape } from './useMobileLandscape';

/**
 * Tells whether biometrics may open the app. An iPhone without a stored version number was paired by an old
 * version, and must be paired anew.
 */
const prepare = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const isOldPairing = Platform.OS === 'ios' && (await storage.getItem('versionNumber')) === null;
  await storage.setItem('versionNumber', getAppConfig().version);
  if (!isOldPairing) return !(await hasDeclinedBiometrics());
  await dispatch(reinitCompte());
  return false;
};

/** Asks for the PIN that opens a paired device. */
export function EnterCodePinScreen() {
  const dispatch = useCommonDispatch();
  const isLandscape = useMobileLandscape();
  const [isTouchIDEnabled, setIsTouchIDEnabled] = useState(false);

  useEffect(() => {
    dispatch(prepare()).then(setIsTouchIDEnabled, logFailure('EnterCodePinScreen'));
  }, [dispatch]);

  const connect = (pin: string) => void dispatch(connectUser(pin)).catch(() => alert('Mot de passe incorrect'));

  return (
    <View style={appStyles.container}>
      <ScrollView contentContainerStyle={[styles.content, isLandscape && styles.landscape]}>
        <PINCodeKestral define={false} touchIDDisabled={!isTouchIDEnabled} onFinishProcess={connect} />
        <ResetAccount />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', paddingBottom: 16 },
  landscape: { flexDirection: 'row', justifyContent: 'space-evenly', paddingBottom: 0 },
});
