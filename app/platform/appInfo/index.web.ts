import manifest from '../../../package.json';
import type { AppInfo } from './types';

export const appInfo: AppInfo = {
  getPackageName: () => `region.esante.${manifest.name}`,
  getVersion: () => manifest.version,
};
