import description from '../../../app.json';
import manifest from '../../../package.json';
import type { AppInfo } from './types';

export const appInfo: AppInfo = {
  getPackageName: () => description.expo.android.package,
  getVersion: () => manifest.version,
};
