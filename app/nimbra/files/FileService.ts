import type { AxiosResponse } from 'axios';

import { DOCUMENT_EMPTY, DOCUMENT_TOO_LARGE, isTooLargeToPick } from '@/core/files/pickers';
import { OPEN_FAILURE, writeCopy } from '@/core/files/temporaryCopies';
import { fetchFailureAction } from '@/core/store/failureActions';
import type { AppDispatch } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import { filePicker } from '@/platform/filePicker';
import { files, type LocalFile } from '@/platform/files';
import { typeOf } from '@/platform/files/fileNames';
import { isPage } from '@/platform/http/guardAnswers';
import { describeError, log, logError, logWarning } from '@/platform/log';
import { permissions } from '@/platform/permissions';
import { AttachmentService } from '../services/AttachmentService';
import { base64ArrayBuffer } from './base64ArrayBuffer';

/** A file of the device with its content. */
export interface AddedFile {
  name: string;
  type: string;
  base64: string;
  uri: string;
}

/** The part of a platform's document that its file needs. */
export interface StoredDocument {
  FileKey?: string | null;
  FileName?: string | null;
  Label?: string | null;
}

export type TemporaryCopy = LocalFile & { base64: string };

const UNREADABLE = 'Une erreur est survenue lors de la lecture du fichier';
const DOWNLOAD_FAILURE = 'Une erreur est survenue lors du téléchargement.';

const STORAGE_QUESTION = {
  title: 'Accès aux fichiers requis',
  message: "Accorder l'accès aux fichiers du téléphone ?",
  buttonNeutral: 'Demander plus tard',
  buttonNegative: 'Retour',
  buttonPositive: 'Accorder',
};

/** A gateway under maintenance sends its own page in place of a file. Only a document that is a page itself begins so. */
function isForeignPage(content: ArrayBuffer, name: string | null | undefined): boolean {
  const beginning = String.fromCharCode(...new Uint8Array(content).subarray(0, 200));
  return isPage(beginning.replace(/^\xEF\xBB\xBF/, '')) && !/html|octet-stream/.test(typeOf({ name: name ?? '' }));
}

/** Waits for a file. Gives undefined for an answer without its content, and for one that comes after a logout. */
async function receive(question: Promise<AxiosResponse<ArrayBuffer> | undefined> | undefined, name?: string | null) {
  const visit = visitConnection();
  const answer = await question;
  if (!answer?.data?.byteLength || !visit.isCurrent() || isForeignPage(answer.data, name)) return undefined;
  return { base64: base64ArrayBuffer(answer.data), type: answer.headers['content-type']?.toString() };
}

/** Without a key no request is made: the platform would give the file of another document. */
const receiveAttachment = (fileKey: StoredDocument['FileKey'], name: StoredDocument['FileName']) =>
  receive(fileKey ? new AttachmentService().DownloadAttachment(fileKey) : undefined, name);

/** Moves files between the device, the app and the coordination platform. */
export class FileService {
  /** Lets the person choose one file of any type. The callback isn't called if he cancels or the file is refused. */
  async addFile(callback: (file: AddedFile) => void, dispatch: AppDispatch): Promise<void> {
    await this.requestStoragePermission();
    const [picked] = await filePicker.pickDocuments({ isAnyType: true });
    if (!picked) return;
    const { name, uri } = picked;
    let base64: string;
    try {
      if (isTooLargeToPick(picked.size ?? (await files.readSize(uri)))) {
        void dispatch(fetchFailureAction({ message: DOCUMENT_TOO_LARGE }));
        return;
      }
      base64 = await files.readBase64(uri);
      if (!base64) {
        void dispatch(fetchFailureAction({ message: DOCUMENT_EMPTY }));
        return;
      }
    } catch (error) {
      void dispatch(fetchFailureAction({ message: UNREADABLE, error }));
      return;
    }
    callback({ name, type: typeOf(picked), base64, uri });
  }

  async requestStoragePermission(): Promise<boolean> {
    try {
      const isGranted = await permissions.askStorage(STORAGE_QUESTION);
      if (!isGranted) log('storage permission denied');
      return isGranted;
    } catch (error) {
      logWarning('requestStoragePermission', describeError(error));
      return false;
    }
  }

  /** Makes a temporary copy of a document. After a failure it tells the person and gives undefined. */
  async getTempUri(attachment: StoredDocument, dispatch: AppDispatch): Promise<TemporaryCopy | undefined> {
    const { FileKey, FileName, Label } = attachment;
    const visit = visitConnection();
    const content = await receiveAttachment(FileKey, FileName);
    if (!content) {
      if (visit.isCurrent()) void dispatch(fetchFailureAction({ message: OPEN_FAILURE }));
      return undefined;
    }
    try {
      return { ...(await writeCopy({ ...content, name: FileName ?? '' })), base64: content.base64 };
    } catch (error) {
      // The message contains the document's name, which must not be logged.
      logError('getTempUri', error);
      void dispatch(fetchFailureAction({ message: `${OPEN_FAILURE} ${Label || FileName || ''}` }));
      return undefined;
    }
  }

  /** Saves a document, or the blank consent form, in the person's downloads. Gives the message to show. */
  async DownloadFile(
    fileKey: StoredDocument['FileKey'],
    isConsent: boolean,
    fileName?: string | null,
  ): Promise<string> {
    const content = await (isConsent
      ? receive(new AttachmentService().DownloadConsent(), 'consentement.pdf')
      : receiveAttachment(fileKey, fileName));
    if (!content) return DOWNLOAD_FAILURE;
    if (!(await this.requestStoragePermission()))
      return "L'accès aux fichiers est requis pour télécharger un document.";
    try {
      const title = isConsent ? 'Document de consentement' : 'Document Nimbra Mobile';
      await files.save({ ...content, name: fileName ?? '' }, { title, description: 'Un document a été téléchargé' });
      return 'Document téléchargé avec succès.';
    } catch (error) {
      logError('DownloadFile', error);
      return DOWNLOAD_FAILURE;
    }
  }
}
