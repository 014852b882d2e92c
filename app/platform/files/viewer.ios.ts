import BlobUtil from 'react-native-blob-util';

import { NoViewerError } from './NoViewerError';
import type { LocalFile, Viewing } from './types';

let closeFormer: (() => void) | undefined;

/**
 * Opens the document preview of iOS. iOS doesn't report when the user closes it: a preview counts as closed when the
 * next one opens.
 */
export async function openViewer({ uri }: LocalFile): Promise<Viewing> {
  try {
    await Promise.resolve(BlobUtil.ios.openDocument(decodeURIComponent(uri.replace(/^file:\/\//, ''))));
  } catch (cause) {
    throw /not supported/.test(String(cause)) ? new NoViewerError('No viewer.', { cause }) : cause;
  }
  closeFormer?.();
  return { closed: new Promise((resolve) => (closeFormer = resolve)) };
}
