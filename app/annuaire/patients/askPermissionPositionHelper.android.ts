import { PermissionsAndroid } from 'react-native';

import { log, logError } from '@/platform/log';

const RATIONALE = {
  title: 'Accès à la géolocalisation',
  message: "Kalyra demande l'accès à la géolocalisation pour afficher la distance entre vous et vos patients",
  buttonPositive: 'OK',
};

/** Asks for the permission to read the device's position; rejects when it is refused. */
export async function askPermissionPositionHelper(): Promise<void> {
  let answer: string;
  try {
    answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.ACCESS_FINE_LOCATION, RATIONALE);
  } catch (error) {
    logError('askPermissionPositionHelper', error);
    throw error;
  }
  if (answer === PermissionsAndroid.RESULTS.GRANTED) return;
  log('askPermissionPositionHelper', { answer });
  throw new Error('Location permission denied or patients empty');
}
