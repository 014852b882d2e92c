import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { biometrics, type BiometricSensor } from '@/platform/biometrics';
import { log, logFailure } from '@/platform/log';
import { storage } from '@/platform/storage';
import { appStyles } from '@/ui/styles/appStyles';
import { associateDeviceKestral } from '../pairing/associateDevice';
import { askForBiometrics } from './askForBiometrics';
import { PINCodeKestral } from './PINCodeKestral';
import { useGoOnOncePaired } from './useGoOnOncePaired';

/** The last step of pairing: the PIN that will open the app. */
export function CreateCodePinScreen() {
  const dispatch = useCommonDispatch();
  const [sensor, setSensor] = useState<BiometricSensor | null>(null);
  useGoOnOncePaired(useCommonSelector((state) => state.userConnectionInfos.kestralAuthToken === null));

  useEffect(() => {
    storage.setItem('versionNumber', getAppConfig().version).catch(logFailure('versionNumber'));
    biometrics.getSensor().then(setSensor, () => log('no biometrics'));
  }, []);

  const pair = async (pin: string) => {
    const isPaired = await dispatch(associateDeviceKestral(pin));
    if (isPaired && sensor) askForBiometrics(sensor);
  };

  return (
    <View style={appStyles.container}>
      <ScrollView contentContainerStyle={styles.content}>
        <PINCodeKestral define onFinishProcess={(pin) => void pair(pin)} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1, justifyContent: 'center', paddingBottom: 16 } });
