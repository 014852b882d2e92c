import { instance } from '@/nimbra/services/coordinationClient';
import { filePicker } from '@/platform/filePicker';
import { files, NoViewerError } from '@/platform/files';
import { toFileName } from '@/platform/files/fileNames';
import { permissions } from '@/platform/permissions';
import { settle, startConnected } from '@/testing/startStore';
import { openPatientRecord } from '../patient/patientVisit';
import { base64ArrayBuffer } from './base64ArrayBuffer';
import { DocumentHelper, type DocumentToOpen } from './DocumentHelper';
import { FileService } from './FileService';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const BYTES = Uint8Array.of(97, 98, 99).buffer;
const PAGE = new Uint8Array(Buffer.from('\uFEFF<!DOCTYPE html><title>Maintenance</title>')).buffer;

let store: ReturnType<typeof startConnected>;
let asked: unknown[];
let content: ArrayBuffer;
let closeViewer: () => void;

const open = (document: DocumentToOpen) => new DocumentHelper().openDocument(document, store.dispatch);
const toasts = () => JSON.stringify(store.getState().event);

beforeEach(() => {
  jest.restoreAllMocks();
  store = startConnected();
  asked = [];
  content = BYTES;
  instance.defaults.adapter = async (config) => {
    asked.push((config.params as { fileKey?: string } | undefined)?.fileKey);
    return { status: 200, statusText: '', data: content, headers: { 'content-type': 'application/pdf' }, config };
  };
  const closed = new Promise<void>((resolve) => (closeViewer = resolve));
  jest.spyOn(files, 'open').mockResolvedValue({ closed });
  jest.spyOn(files, 'writeCopy').mockImplementation(async ({ name }) => ({ uri: `file:///copy/${name}` }));
  jest.spyOn(files, 'removeCopy').mockResolvedValue();
  jest.spyOn(files, 'save').mockResolvedValue();
});

test.each([0, 1, 2, 3, 100_001])('%i bytes are written in base64', (length) => {
  const bytes = Uint8Array.from({ length }, (_, index) => 255 - (index % 256));
  expect(base64ArrayBuffer(bytes.buffer)).toBe(Buffer.from(bytes).toString('base64'));
});

test.each([
  ['../../secret.pdf', 'secret.pdf'],
  ['a\\b.pdf', 'b.pdf'],
  ['dossier/..', 'NoName'],
  [null, 'NoName'],
])('the name %s leads out of no folder', (name, expected) => expect(toFileName(name)).toBe(expected));

test.each([
  ['Résumé (1).pdf', 'Resume1.pdf'],
  ['Ordonnance du 12.03', 'Ordonnancedu12.03.pdf'],
  ['. .', 'NoName.pdf'],
  [null, 'NoName.pdf'],
])('two presses on %s open one copy, which goes when its viewer closes', async (FileName, name) => {
  await Promise.all([open({ FileKey: 'k', FileName }), open({ FileKey: 'k', FileName })]);
  expect(jest.mocked(files.writeCopy).mock.calls).toEqual([[{ name, base64: 'YWJj', type: 'application/pdf' }]]);
  expect(files.open).toHaveBeenCalledTimes(1);
  expect(files.removeCopy).not.toHaveBeenCalled();
  closeViewer();
  await settle();
  expect(files.removeCopy).toHaveBeenCalledWith(`file:///copy/${name}`);
});

test('a file of the device is neither downloaded nor deleted', async () => {
  await open({ uri: 'file:///photo.png', FileKey: 'k' });
  closeViewer();
  await settle();
  expect(files.open).toHaveBeenCalledWith({ uri: 'file:///photo.png' });
  expect([asked, jest.mocked(files.removeCopy).mock.calls]).toEqual([[], []]);
});

test.each([
  [new NoViewerError(), 'Vous ne pouvez pas ouvrir ce type de fichier'],
  [new Error(), "Une erreur est survenue lors de l'ouverture du fichier"],
])('a viewer that fails with %p says so and leaves no copy', async (error, message) => {
  jest.mocked(files.open).mockRejectedValue(error);
  await open({ FileKey: 'k', FileName: 'a.odt' });
  await settle();
  expect(toasts()).toContain(message);
  expect(files.removeCopy).toHaveBeenCalledWith('file:///copy/a.odt');
});

test('a document that arrives after a logout is not even written', async () => {
  const opening = open({ FileKey: 'k' });
  store.dispatch({ type: 'USER_LOGOUT' });
  await opening;
  expect(files.writeCopy).not.toHaveBeenCalled();
  expect(toasts()).not.toMatch(/du document|Ce document/);
});

test('a document that arrives over another patient’s record is not opened, and leaves no copy', async () => {
  const opening = open({ FileKey: 'k', FileName: 'a.pdf' });
  store.dispatch(openPatientRecord({ Id: 2 }));
  await opening;
  expect(files.open).not.toHaveBeenCalled();
  expect(files.removeCopy).toHaveBeenCalledWith('file:///copy/a.pdf');
});

test.each([
  ['k', true, 'Document téléchargé avec succès.', ['k'], 1],
  ['k', false, "L'accès aux fichiers est requis pour télécharger un document.", ['k'], 0],
  ['', true, 'Une erreur est survenue lors du téléchargement.', [], 0],
])('downloading key "%s" with permission %s', async (key, isGranted, message, requests, saved) => {
  jest.spyOn(permissions, 'askStorage').mockResolvedValue(isGranted);
  expect(await new FileService().DownloadFile(key, false, 'bilan.pdf')).toBe(message);
  expect(asked).toEqual(requests);
  expect(files.save).toHaveBeenCalledTimes(saved);
});

test.each([
  ['bilan.pdf', 0],
  ['bilan.html', 1],
])('a page that comes for %s is saved %i times', async (name, times) => {
  content = PAGE;
  jest.spyOn(permissions, 'askStorage').mockResolvedValue(true);
  await new FileService().DownloadFile('k', false, name);
  await open({ FileKey: 'k', FileName: name });
  expect([files.save, files.writeCopy].map((write) => jest.mocked(write).mock.calls.length)).toEqual([times, times]);
});

test.each([
  [10485760, 'YWJj', [{ name: 'a.zip', type: 'application/zip', base64: 'YWJj', uri: 'file:///a' }], ''],
  [10485761, 'YWJj', [], 'excède la limite'],
  [0, '', [], 'est vide'],
])('a picked file of %i bytes', async (size, content, expected, refusal) => {
  jest.spyOn(permissions, 'askStorage').mockResolvedValue(false);
  jest.spyOn(filePicker, 'pickDocuments').mockResolvedValue([{ uri: 'file:///a', name: 'a.zip', size }]);
  jest.spyOn(files, 'readBase64').mockResolvedValue(content);
  const added: unknown[] = [];
  await new FileService().addFile((file) => added.push(file), store.dispatch);
  await settle();
  expect(added).toEqual(expected);
  expect(toasts()).toContain(refusal);
});
