import {
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  PermissionStatus,
  requestForegroundPermissionsAsync,
} from 'expo-location';

import { alert } from '../alert';
import type { AskPositionPermission, ReadPosition } from './types';

export const askPositionPermission: AskPositionPermission = async ({ title, message, button }) => {
  const { granted, status, canAskAgain } = await getForegroundPermissionsAsync();
  // The approximate position is enough: another request would make Android ask for the exact one, each time.
  if (granted) return true;
  if (status === PermissionStatus.DENIED && canAskAgain) {
    await new Promise<void>((resolve) => alert(title, message, [{ text: button, onPress: resolve }]));
  }
  return (await requestForegroundPermissionsAsync()).granted;
};

export const readPosition: ReadPosition = async () => {
  const { latitude, longitude } = (await getCurrentPositionAsync()).coords;
  return { latitude, longitude };
};
