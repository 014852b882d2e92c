import { onDismissFileViewer } from '@/messagerie/fichiers/temporaryCopies';
import type { LocalFile } from '@/messagerie/piecesJointes/piecesJointes.types';

export type SendCopies = ReturnType<typeof createSendCopies>;

/** Keeps the files that were downloaded to be sent by mail, by document, as long as the list of documents is shown. */
export function createSendCopies() {
  const copies = new Map<number, LocalFile>();
  let uploads = 0;
  let isOver = false;

  const sweep = () => {
    if (!isOver || uploads > 0) return;
    for (const { uri } of copies.values()) onDismissFileViewer(uri);
    copies.clear();
  };

  return {
    get: (id: number) => copies.get(id),
    keep(id: number, copy: LocalFile) {
      copies.set(id, copy);
      sweep();
    },
    /** Keeps the files until this upload has ended, even if the list closes before. */
    async holdDuring(upload: Promise<unknown>) {
      uploads += 1;
      try {
        await upload;
      } finally {
        uploads -= 1;
        sweep();
      }
    },
    end() {
      isOver = true;
      sweep();
    },
  };
}
