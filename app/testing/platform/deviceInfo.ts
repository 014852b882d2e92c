import type { DeviceInfo } from '@/platform/deviceInfo/types';

export const deviceInfo: DeviceInfo = {
  getUniqueId: async () => 'uuid-1',
  getBrand: () => 'Appareil',
  getModel: () => 'T1',
  getSystemName: () => 'Android',
  getSystemVersion: () => '14',
};
