import { Directory, File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';

import { createGuid } from '../guid';
import { toDiskName, typeOf } from './fileNames';
import type { FileContent, Files, SavedNotice } from './types';
import { openViewer } from './viewer';

export { NoViewerError } from './NoViewerError';
export type { FileContent, LocalFile } from './types';

const getCopies = () => new Directory(Paths.cache, 'copies');

/** The first free name in a folder: "bilan.pdf", else "bilan (1).pdf", and so on. */
async function findFreePath(folder: string, name: string): Promise<string> {
  let path = `${folder}/${name}`;
  for (let number = 1; await BlobUtil.fs.exists(path); number += 1) {
    path = `${folder}/${name.replace(/(\.[^.]*)?$/, (extension) => ` (${number})${extension}`)}`;
  }
  return path;
}

function getUserFolder(): string {
  const { DocumentDir, DownloadDir, LegacyDownloadDir } = BlobUtil.fs.dirs;
  if (Platform.OS === 'ios') return DocumentDir;
  // Only Android 10 forbids an app to write into the shared folder by its path.
  return Platform.Version === 29 ? DownloadDir : LegacyDownloadDir;
}

async function save(content: FileContent, notice: SavedNotice): Promise<void> {
  const path = await findFreePath(getUserFolder(), toDiskName(content.name));
  await BlobUtil.fs.createFile(path, content.base64, 'base64');
  if (Platform.OS === 'ios') await openViewer({ uri: encodeURIComponent(path) });
  else await BlobUtil.android.addCompleteDownload({ ...notice, mime: typeOf(content), path, showNotification: true });
}

export const files: Files = {
  async download(address, name, type) {
    const target = new File(Paths.document, toDiskName(name));
    const { uri } = await File.downloadFileAsync(address, target, { idempotent: true });
    return { uri, type, name };
  },
  open: openViewer,
  async writeCopy(content) {
    const folder = new Directory(getCopies(), createGuid());
    folder.create({ intermediates: true });
    const file = new File(folder, toDiskName(content.name));
    try {
      file.create();
      file.write(content.base64, { encoding: 'base64' });
    } catch (error) {
      folder.delete();
      throw error;
    }
    return { uri: file.uri, name: file.name, type: typeOf(content) };
  },
  async removeCopy(uri) {
    if (!uri.startsWith(getCopies().uri)) return;
    const { parentDirectory } = new File(uri);
    if (parentDirectory.exists) parentDirectory.delete();
  },
  async removeCopies() {
    const copies = getCopies();
    if (copies.exists) copies.delete();
  },
  save,
  async readSize(uri) {
    const file = new File(uri);
    if (!file.exists) throw new Error('The file is gone.');
    return file.size;
  },
  readBase64: (uri) => new File(uri).base64(),
};
