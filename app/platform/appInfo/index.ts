import { applicationId, nativeApplicationVersion } from 'expo-application';

import type { AppInfo } from './types';

export const appInfo: AppInfo = {
  getPackageName: () => applicationId ?? '',
  getVersion: () => nativeApplicationVersion ?? '',
};
