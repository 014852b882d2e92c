import { onDismissFileViewer, showFile } from '@/core/files/temporaryCopies';
import { showToast } from '@/core/GenericFunctions';
import { runOnce } from '@/core/runOnce';
import type { AppDispatch } from '@/core/store/storeReference';
import { visitPlace } from '@/messagerie/conversation/opening';
import { FileService, type StoredDocument } from './FileService';

/** A document of the coordination platform or, with `uri`, a file on the device. */
export interface DocumentToOpen extends StoredDocument {
  uri?: string | null;
  name?: string | null;
  type?: string | null;
}

/** The key under which a document is opened. */
export const getOpeningKey = ({ uri, FileKey }: DocumentToOpen): string => uri || `attachment ${FileKey}`;

export class DocumentHelper {
  /** Shows a document in the device's viewer, and tells the person if that fails. */
  async openDocument(document: DocumentToOpen, dispatch: AppDispatch): Promise<void> {
    const { uri, name, type, FileKey, FileName } = document;
    if (uri) {
      const file = { uri, name: name ?? FileName ?? undefined, type: type ?? undefined };
      await runOnce(getOpeningKey(document), () => dispatch(showFile(file, { isTemporary: false })));
    } else if (FileKey) {
      await runOnce(getOpeningKey(document), async () => {
        const visit = visitPlace();
        const copy = await new FileService().getTempUri(document, dispatch);
        if (visit.isCurrent()) {
          if (copy) await dispatch(showFile(copy, { isTemporary: true }));
          else showToast("Ce document n'est pas accessible");
        } else if (copy) onDismissFileViewer(copy.uri);
      });
    }
  }

  /** Reads the content at a local address. */
  uriToBlob(uri: string): Promise<Blob> {
    return new Promise((resolve, reject) => {
      const request = new XMLHttpRequest();
      request.onload = () => resolve(request.response as Blob);
      request.onerror = () => reject(new Error('uriToBlob failed'));
      request.responseType = 'blob';
      request.open('GET', uri);
      request.send();
    });
  }
}
