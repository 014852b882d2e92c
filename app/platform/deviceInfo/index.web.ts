import { createGuid } from '../guid';
import type { DeviceInfo } from './types';

// The storage key has no edition in its name: all editions in one browser are on the same device.
const UNIQUE_ID = 'device:uniqueId';

const browser = (): string[] => /(Edg|Firefox|Chrome|Version)\/([\d.]+)/.exec(navigator.userAgent) ?? [];

export const deviceInfo: DeviceInfo = {
  async getUniqueId() {
    const known = localStorage.getItem(UNIQUE_ID);
    if (known) return known;
    const made = createGuid();
    localStorage.setItem(UNIQUE_ID, made);
    return made;
  },
  getBrand: () => '',
  getModel: () => 'Navigateur',
  getSystemName: () => 'Web',
  getSystemVersion: () => browser()[2] ?? '',
};
