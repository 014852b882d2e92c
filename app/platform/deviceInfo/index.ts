import { getAndroidId, getIosIdForVendorAsync } from 'expo-application';
import { brand, modelName, osName, osVersion } from 'expo-device';
import { Platform } from 'react-native';

import type { DeviceInfo } from './types';

export const deviceInfo: DeviceInfo = {
  getUniqueId: async () => (Platform.OS === 'android' ? getAndroidId() : ((await getIosIdForVendorAsync()) ?? '')),
  getBrand: () => brand ?? '',
  getModel: () => modelName ?? '',
  getSystemName: () => osName ?? '',
  getSystemVersion: () => osVersion ?? '',
};
