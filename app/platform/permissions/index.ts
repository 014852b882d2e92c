import { requestCameraPermissionsAsync } from 'expo-image-picker';
import { PermissionsAndroid, Platform } from 'react-native';

import { log, logWarning } from '../log';
import type { Permissions } from './types';

const { READ_MEDIA_AUDIO, READ_MEDIA_IMAGES, READ_MEDIA_VIDEO } = PermissionsAndroid.PERMISSIONS;

/** The first Android version in which an app saves its own downloads without a permission. */
const SCOPED_STORAGE = 29;

export const permissions: Permissions = {
  async askCamera() {
    return (await requestCameraPermissionsAsync()).granted;
  },
  async getReadPermission() {
    if (Platform.OS !== 'android') return;
    const answer = await PermissionsAndroid.requestMultiple([READ_MEDIA_IMAGES, READ_MEDIA_VIDEO, READ_MEDIA_AUDIO]);
    log('getReadPermission', answer);
    // The document picker needs no permission: any answer about video or audio is enough to open it.
    if (answer[READ_MEDIA_IMAGES] === 'granted' || answer[READ_MEDIA_VIDEO] || answer[READ_MEDIA_AUDIO]) return;
    logWarning('read_external_storage permission denied');
    throw new Error('permission denied');
  },
  async askStorage(question) {
    if (Platform.OS !== 'android' || Platform.Version >= SCOPED_STORAGE) return true;
    const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE, question);
    return answer === 'granted';
  },
};
