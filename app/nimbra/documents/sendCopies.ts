import { onDismissFileViewer } from '@/messagerie/fichiers/temporaryCopies';
import type { LocalFile } from '@/messagerie/piecesJointes/piecesJointes.types';

export type SendCopies = ReturnType<typeof createSendCopies>;

/** The files that were downloaded for mails while one list was displayed, by document. */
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
    /** The files stay until this upload has ended, whatever becomes of the list. */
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
