import { onDismissFileViewer } from '@/core/files/temporaryCopies';
import type { LocalFile } from '@/platform/files';

export type SendCopies = ReturnType<typeof createSendCopies>;

/**
 * Keeps the files that were downloaded to be sent by mail, by document, as long as the list of documents is shown. Those
 * given to a mail stay longer, because they are uploaded again if its sending gets no answer; the logout removes them.
 */
export function createSendCopies() {
  const copies = new Map<number, LocalFile>();
  const given = new Set<LocalFile>();
  let isOver = false;

  const sweep = () => {
    if (!isOver) return;
    for (const copy of copies.values()) if (!given.has(copy)) onDismissFileViewer(copy.uri);
    copies.clear();
  };

  return {
    has: (id: number) => copies.has(id),
    keep(id: number, copy: LocalFile) {
      copies.set(id, copy);
      sweep();
    },
    /** Gives the files of these documents to a mail. */
    give(ids: number[]): LocalFile[] {
      const files = ids.flatMap((id) => copies.get(id) ?? []);
      for (const file of files) given.add(file);
      return files;
    },
    end() {
      isOver = true;
      sweep();
    },
  };
}
