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
      // The stored secret opens to a finger or a face, not to whoever knows the device's code.
      disableDeviceFallback: true,
      fallbackLabel,
    });
    if (!answer.success) throw new BiometricsError(answer.error, !isAndroid);
  },
};
