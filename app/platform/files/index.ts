import { File, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { shareAsync } from 'expo-sharing';
import { Platform } from 'react-native';

import type { Files } from './types';

export type { LocalFile } from './types';

const GRANT_READ = 1;

export const files: Files = {
  async download(address, name, type) {
    const target = new File(Paths.document, name.split(/[/\\]/).pop() ?? '');
    const { uri } = await File.downloadFileAsync(address, target, { idempotent: true });
    return { uri, type };
  },
  async open({ uri, type }) {
    if (Platform.OS === 'android') {
      const { contentUri } = new File(uri);
      await startActivityAsync('android.intent.action.VIEW', { data: contentUri, type, flags: GRANT_READ });
    } else {
      await shareAsync(uri, { mimeType: type });
    }
  },
  async readSize(uri) {
    const file = new File(uri);
    if (!file.exists) throw new Error('The file is gone.');
    return file.size;
  },
  readBase64: (uri) => new File(uri).base64(),
};
