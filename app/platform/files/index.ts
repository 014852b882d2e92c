import { Directory, File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';

import { appInfo } from '../appInfo';
import { createGuid } from '../guid';
import { toDiskName, typeOf } from './fileNames';
import type { FileContent, Files, SavedNotice } from './types';
import { openViewer } from './viewer';

export { NoViewerError } from './NoViewerError';
export type { FileContent, LocalFile } from './types';

const COPIES = 'copies';
/** Where the pickers and the image tools leave a copy of each file that somebody has chosen. */
const PICKED = ['DocumentPicker', 'ImagePicker', 'ImageManipulator'];
/** An iPhone's own document chooser leaves one more copy, beside the app's cache. */
if (Platform.OS === 'ios') PICKED.push(`../../tmp/${appInfo.getPackageName()}-Inbox`);

/** Android's camera leaves what it takes for a web page in the app's own folder on the shared storage. */
async function removeTaken(): Promise<void> {
  const folder = await BlobUtil.android.getSDCardDir();
  const taken = (await BlobUtil.fs.ls(folder)).filter((name) => /^(image|video)-/.test(name));
  await Promise.all(taken.map((name) => BlobUtil.fs.unlink(`${folder}/${name}`)));
}

const getCopies = () => new Directory(Paths.cache, COPIES);

/** The first free name in a folder: "bilan.pdf", else "bilan (1).pdf", and so on. */
async function findFreePath(folder: string, name: string): Promise<string> {
  let path = `${folder}/${name}`;
  for (let number = 1; await BlobUtil.fs.exists(path); number += 1) {
    path = `${folder}/${name.replace(/(\.[^.]*)?$/, (extension) => ` (${number})${extension}`)}`;
  }
  return path;
}

async function saveInDownloads(content: FileContent, notice: SavedNotice): Promise<void> {
  const { DownloadDir, LegacyDownloadDir } = BlobUtil.fs.dirs;
  // Only Android 10 forbids an app to write into the shared folder by its path.
  const folder = Platform.Version === 29 ? DownloadDir : LegacyDownloadDir;
  const path = await findFreePath(folder, toDiskName(content.name));
  await BlobUtil.fs.createFile(path, content.base64, 'base64');
  await BlobUtil.android.addCompleteDownload({ ...notice, mime: typeOf(content), path, showNotification: true });
}

/** An iPhone has no shared folder: its preview has a button that saves the file where the person wants it. */
async function saveFromPreview(content: FileContent): Promise<void> {
  const copy = await files.writeCopy(content);
  const { closed } = await openViewer(copy);
  void closed.then(() => files.removeCopy(copy.uri));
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
    for (const name of [COPIES, ...PICKED]) {
      const folder = new Directory(Paths.cache, name);
      if (folder.exists) folder.delete();
    }
    if (Platform.OS === 'android') await removeTaken();
  },
  save: Platform.OS === 'ios' ? saveFromPreview : saveInDownloads,
  async readSize(uri) {
    const file = new File(uri);
    if (!file.exists) throw new Error('The file is gone.');
    return file.size;
  },
  readBase64: (uri) => new File(uri).base64(),
};
