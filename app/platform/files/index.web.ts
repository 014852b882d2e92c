import { requestAddress } from '../http';
import { toFileName, typeOf } from './fileNames';
import type { FileContent, Files, Viewing } from './types';

export { NoViewerError } from './NoViewerError';
export type { FileContent, LocalFile } from './types';

/**
 * The types that open in a window. It runs in the app's own origin, so that an HTML page or an SVG drawing could read
 * the app's storage: those are downloaded instead.
 */
const SHOWN: Partial<Record<string, string>> = {
  'application/pdf': 'application/pdf',
  'image/png': 'image/png',
  'image/jpeg': 'image/jpeg',
  'image/gif': 'image/gif',
  'text/plain': 'text/plain;charset=utf-8',
};
const BYTES = 'application/octet-stream';

/** How often to check whether a window has closed, and how long a download may take to begin, in milliseconds. */
const WATCH = 1000;
const UNTIL_SAVED = 30000;

const copies = new Set<string>();

const readBlob = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

const toAddress = (content: BlobPart, type: string) =>
  URL.createObjectURL(new Blob([content], { type: SHOWN[type] ?? BYTES }));

const decode = ({ base64 }: FileContent) => Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));

function saveAs(content: BlobPart, name: string | undefined): void {
  const href = toAddress(content, BYTES);
  Object.assign(document.createElement('a'), { href, download: toFileName(name) }).click();
  setTimeout(() => URL.revokeObjectURL(href), UNTIL_SAVED);
}

/** Gives null when the browser refuses to open a window, as it does when the last press is long ago. */
function showInWindow(content: Blob, type: string): Viewing | null {
  const address = toAddress(content, type);
  const opened = window.open(address, '_blank');
  if (!opened) {
    URL.revokeObjectURL(address);
    return null;
  }
  opened.opener = null;
  copies.add(address);
  const closed = new Promise<void>((resolve) => {
    const watch = setInterval(() => {
      if (!opened.closed) return;
      clearInterval(watch);
      resolve(files.removeCopy(address));
    }, WATCH);
  });
  return { closed };
}

export const files: Files = {
  async download(address, name, type) {
    const answer = await fetch(requestAddress(address));
    if (!answer.ok) throw new Error(`The server answers ${answer.status}.`);
    return { uri: toAddress(await answer.arrayBuffer(), type), type, name };
  },
  async open(file) {
    const content = await readBlob(file.uri);
    const type = typeOf({ ...file, type: file.type ?? content.type });
    const viewing = SHOWN[type] && showInWindow(content, type);
    if (viewing) return viewing;
    saveAs(content, file.name);
    return { closed: Promise.resolve() };
  },
  async writeCopy(content) {
    const type = typeOf(content);
    const uri = toAddress(decode(content), type);
    copies.add(uri);
    return { uri, type, name: toFileName(content.name) };
  },
  async removeCopy(uri) {
    if (copies.delete(uri)) URL.revokeObjectURL(uri);
  },
  async removeCopies() {
    for (const uri of copies) await files.removeCopy(uri);
  },
  save: async (content) => saveAs(decode(content), content.name),
  async readSize(uri) {
    return (await readBlob(uri)).size;
  },
  async readBase64(uri) {
    const content = await readBlob(uri);
    const address = await new Promise<string>((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve(String(reader.result));
      reader.onerror = () => reject(reader.error ?? new Error('The file cannot be read.'));
      reader.readAsDataURL(content);
    });
    return address.slice(address.indexOf(',') + 1);
  },
};
