/*
 * Runs the native `files` against real folders on the disk, with the device libraries replaced by
 * mocks. The first test covers the removal of copies on either platform. The branch after it
 * depends on `Platform.OS`, since saving opens a preview on iOS and the camera's leftovers exist
 * only on Android.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import type * as FileSystem from 'node:fs/promises';

import { Directory, File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';

import { files } from './index';

jest.mock('expo-file-system', () => jest.requireActual('@/testing/platform/fileSystem'));
// This name becomes part of the iOS inbox path, which `files` builds as soon as it is imported;
// the first test spells out the same path.
jest.mock('../appInfo', () => ({ appInfo: { getPackageName: () => 'region.sante' } }));
jest.mock('react-native-blob-util', () => {
  // Required in here because Jest lifts `jest.mock` above the imports.
  const { readdir, rm } = jest.requireActual<typeof FileSystem>('node:fs/promises');
  return { ios: { openDocument: jest.fn() }, android: { getSDCardDir: jest.fn() }, fs: { ls: readdir, unlink: rm } };
});

/** The app's folder on an Android phone's shared storage. */
const shared = new Directory(Paths.cache, 'shared');

beforeAll(() => {
  shared.create();
  jest.mocked(BlobUtil.android.getSDCardDir).mockResolvedValue(shared.uri);
});
afterAll(() => Paths.cache.delete());

test('removing the copies also removes the files that somebody has picked, and nothing else', async () => {
  const { uri } = await files.writeCopy({ name: 'bilan.pdf', base64: 'YWJj' });
  const chosen = Platform.OS === 'ios' ? '../../tmp/region.sante-Inbox' : 'DocumentPicker';
  // The first three folders are on the list of picked files. "http-cache" is not, and shows that
  // the rest of the cache survives.
  const others = [chosen, 'ImagePicker', 'ImageManipulator', 'http-cache'].map((name) => {
    const folder = new Directory(Paths.cache, name);
    folder.create();
    new File(folder, 'plaie.jpg').create();
    return folder;
  });
  await files.removeCopies();
  expect([existsSync(uri), ...others.map(({ exists }) => exists)]).toEqual([false, false, false, false, true]);
});

if (Platform.OS === 'ios') {
  test('an iPhone shows a downloaded file, and keeps none', async () => {
    await files.save({ name: 'bilan rénal.pdf', base64: 'YWJj' }, { title: '', description: '' });
    // The preview gets a plain path: `readFileSync` would not find the file if the space and the
    // "é" were still percent-encoded.
    const [path] = jest.mocked(BlobUtil.ios.openDocument).mock.calls[0];
    expect(path).toMatch(/bilan rénal\.pdf$/);
    expect(readFileSync(path, 'utf8')).toBe('abc');
    // No second preview opens, so the first never counts as closed and its copy is still there for
    // `removeCopies` to delete.
    await files.removeCopies();
    expect(existsSync(path)).toBe(false);
  });
} else {
  test('what the camera took for a web page is removed too, but no document that was saved beside it', async () => {
    // Only the prefixes "image-" and "video-" mark what the camera took, so "Download" has to
    // stay.
    for (const name of ['image-51.jpg', 'video-52.mp4', 'Download']) new File(shared, name).create();
    await files.removeCopies();
    expect(readdirSync(shared.uri)).toEqual(['Download']);
  });
}
