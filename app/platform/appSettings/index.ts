import { ActivityAction, startActivityAsync } from 'expo-intent-launcher';
import { Linking, Platform } from 'react-native';

import { appInfo } from '../appInfo';
import type { OpenAppSettings, SettingsOpener } from './types';

export const openAppSettings: OpenAppSettings = () => Linking.openSettings();

export const NotificationSettingsOpener: SettingsOpener = {
  async open() {
    if (Platform.OS !== 'android') return openAppSettings();
    const extra = { 'android.provider.extra.APP_PACKAGE': appInfo.getPackageName() };
    await startActivityAsync(ActivityAction.APP_NOTIFICATION_SETTINGS, { extra });
  },
};
