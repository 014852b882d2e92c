import description from '../../../app.json';
import type { AppInfo } from './types';

export const appInfo: AppInfo = {
  getPackageName: () => description.expo.android.package,
  getVersion: () => description.expo.version,
};
