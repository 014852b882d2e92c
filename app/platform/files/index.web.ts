import { roadTo } from '../http';
import type { Files } from './types';

export type { LocalFile } from './types';

const readBlob = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

export const files: Files = {
  async download(address, _name, type) {
    const answer = await fetch(roadTo(address));
    if (!answer.ok) throw new Error(`The server answers ${answer.status}.`);
    // The window that shows it belongs to this page's origin: the type is the caller's, not what the server says.
    const content = new Blob([await answer.arrayBuffer()], { type });
    return { uri: URL.createObjectURL(content), type };
  },
  async open({ uri }) {
    const opened = window.open(uri, '_blank');
    if (!opened) throw new Error('The browser refuses to open a window.');
    opened.opener = null;
  },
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
