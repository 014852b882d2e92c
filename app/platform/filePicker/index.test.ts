/*
 * Checks that a picked photo is named and typed after its content: the mocked library gives one
 * asset, `pickPhotos` converts it, and the result is compared.
 */
import { launchImageLibraryAsync } from 'expo-image-picker';

import { filePicker } from './index';

// Only the launch function is replaced, because the picker also reads an enum from this library.
jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  launchImageLibraryAsync: jest.fn(),
}));

const JPEG = '/9j/4AAQ';

// In "plaie.j3.png" only the last extension gives way; a photo without a name stays nameless, but
// still gets its type.
test.each([
  ['IMG_0042.heic', 'image/heic', JPEG, 'IMG_0042.jpg', 'image/jpeg'],
  ['plaie.j3.png', 'image/png', JPEG, 'plaie.j3.jpg', 'image/jpeg'],
  ['plaie.png', 'image/png', 'iVBORw0K', 'plaie.png', 'image/png'],
  [null, undefined, JPEG, undefined, 'image/jpeg'],
])('the photo %s (%s) is named and typed after its content %s', async (fileName, mimeType, base64, name, type) => {
  const asset = { uri: 'file:///cache/1', width: 4, height: 3, fileName, mimeType, base64 };
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets: [asset] });
  expect(await filePicker.pickPhotos({ base64: true })).toMatchObject([{ fileName: name, type, base64 }]);
});
