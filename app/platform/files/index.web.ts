import { roadTo } from '../http';
import type { Files } from './types';

export type { LocalFile } from './types';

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
};
