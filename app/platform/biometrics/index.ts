import {
  authenticateAsync,
  AuthenticationType,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { Platform } from 'react-native';

import { BiometricsError } from './BiometricsError';
import type { Biometrics } from './types';

export { BiometricsError } from './BiometricsError';
export type { BiometricSensor } from './types';

export const biometrics: Biometrics = {
  async getSensor() {
    if (!(await isEnrolledAsync())) return null;
    if (Platform.OS === 'android') return "d'empreinte";
    const types = await supportedAuthenticationTypesAsync();
    return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? 'FaceID' : 'TouchID';
  },
  async authenticate({ title, reason, cancelLabel = 'Annuler', fallbackLabel = '' }) {
    const isAndroid = Platform.OS === 'android';
    const answer = await authenticateAsync({
      promptMessage: isAndroid ? title : reason,
      promptDescription: reason,
      cancelLabel,
      // The device's own code must not unlock the stored secret: only a finger or a face does.
      disableDeviceFallback: true,
      fallbackLabel,
    });
    if (!answer.success) throw new BiometricsError(answer.error, !isAndroid);
  },
};
