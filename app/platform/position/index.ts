import { getCurrentPositionAsync, requestForegroundPermissionsAsync } from 'expo-location';

import type { ReadPosition } from './types';

export const readPosition: ReadPosition = async () => {
  const { granted } = await requestForegroundPermissionsAsync();
  if (!granted) throw new Error('The position may not be read.');
  const { latitude, longitude } = (await getCurrentPositionAsync()).coords;
  return { latitude, longitude };
};
