import type { AppStore } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import { filePicker } from '@/platform/filePicker';
import { files } from '@/platform/files';
import { imageTools } from '@/platform/imageTools';
import { startConnected } from '@/testing/startStore';
import { compressImage, openDocumentPickerMultiple } from './prepareFichiers';

jest.mock('@/platform/alert', () => ({ alert: jest.fn() }));
jest.mock('@/platform/filePicker', () => ({ filePicker: { pickDocuments: jest.fn() } }));
jest.mock('@/platform/files', () => ({ files: { readBase64: jest.fn() } }));
jest.mock('@/platform/imageTools', () => ({ imageTools: { toJpeg: jest.fn() } }));

const LIMIT = 10 * 1024 * 1024;

let store: AppStore;
beforeEach(() => {
  jest.mocked(alert).mockClear();
  jest.mocked(files.readBase64).mockImplementation((uri) => Promise.resolve(`content of ${uri}`));
  store = startConnected();
});

const choose = (...sizes: number[]) =>
  jest
    .mocked(filePicker.pickDocuments)
    .mockResolvedValue(
      sizes.map((size, index) => ({ uri: `file:///${index}`, name: `${index}.pdf`, type: 'application/pdf', size })),
    );

test('of several documents, the one over the limit is left out with a message', async () => {
  choose(10, LIMIT + 1, LIMIT);
  const documents = await store.dispatch(openDocumentPickerMultiple());
  expect(documents?.map(({ name, data }) => [name, data])).toEqual([
    ['0.pdf', 'data:application/pdf;base64,content of file:///0'],
    ['2.pdf', 'data:application/pdf;base64,content of file:///2'],
  ]);
  expect(store.getState().event.toastErrorMessage).toBe('La taille du document excède la limite autorisée (10Mo)');
});

test('an unreadable document ends on a message and a usable composer, a cancelled choice on nothing', async () => {
  choose();
  expect(await store.dispatch(openDocumentPickerMultiple())).toBeUndefined();
  expect(alert).not.toHaveBeenCalled();

  choose(10, 20);
  jest.mocked(files.readBase64).mockRejectedValue(new Error('gone'));
  expect(await store.dispatch(openDocumentPickerMultiple())).toBeUndefined();
  expect(alert).toHaveBeenCalledWith("Erreur à l'ouverture du document");
  expect(store.getState().envoiMessage.docIsFetching).toBe(false);
});

test('an empty document is refused with a message', async () => {
  choose(0);
  jest.mocked(files.readBase64).mockResolvedValue('');
  expect(await store.dispatch(openDocumentPickerMultiple())).toEqual([]);
  expect(store.getState().event.toastErrorMessage).toBe('Ce document est vide. Veuillez en choisir un autre.');
});

test('a small PNG leaves as it is: JPEG would lose its transparency', async () => {
  jest.mocked(files.readBase64).mockResolvedValue('iVBORw0KGgoAAAA');
  const photo = { uri: 'file:///schema.png', width: 300, height: 200 };
  expect(await store.dispatch(compressImage(photo))).toEqual({
    uri: photo.uri,
    type: 'image/png',
    base64: 'iVBORw0KGgoAAAA',
  });
});

test.each([
  [1000, 1000, 1000, 1],
  [1100, 1000, 1100, 0.8],
  [4000, 3000, 2000, 0.8],
  [3000, 4000, 1500, 0.8],
  [3000, 3000, 2000, 0.8],
])('a photo of %d × %d leaves %d wide at quality %d', async (width, height, newWidth, quality) => {
  await store.dispatch(compressImage({ uri: 'file:///photo', width, height }));
  expect(imageTools.toJpeg).toHaveBeenLastCalledWith('file:///photo', newWidth, quality);
});
