import { showErrorToast } from '@/core/store/failureActions';
import type { AppThunk } from '@/core/store/storeReference';
import { type FileContent, files, type LocalFile, NoViewerError } from '@/platform/files';
import { addExtension, toFileName } from '@/platform/files/fileNames';
import { logError, logFailure } from '@/platform/log';

export const OPEN_FAILURE = "Erreur lors de l'ouverture du document";
const NO_VIEWER = 'Vous ne pouvez pas ouvrir ce type de fichier';
const VIEWER_FAILURE = "Une erreur est survenue lors de l'ouverture du fichier";

/** Writes a temporary copy under a name that every viewer accepts: plain letters, digits, underscores and points. */
export const writeCopy = ({ name, ...content }: FileContent): Promise<LocalFile> =>
  files.writeCopy({
    ...content,
    name: addExtension(toFileName(name.normalize('NFD').replace(/[^\w.]/g, '')), content.type),
  });

export function onDismissFileViewer(uri: string): void {
  files.removeCopy(uri).catch(logFailure('silent error: deleting opened image'));
}

export function removeCopies(): void {
  files.removeCopies().catch(logFailure('removeCopies'));
}

/**
 * Opens a file in the device's viewer, and gives true once it is shown; if that fails it tells the person. A temporary
 * file is removed after use.
 */
export const showFile =
  (file: LocalFile, { isTemporary }: { isTemporary: boolean }): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const release = () => isTemporary && onDismissFileViewer(file.uri);
    try {
      const { closed } = await files.open(file);
      void closed.then(release);
      return true;
    } catch (error) {
      logError('showFile', error);
      release();
      void dispatch(showErrorToast(error instanceof NoViewerError ? NO_VIEWER : VIEWER_FAILURE));
      return false;
    }
  };
