import { chooseDocuments, OPENING_FAILED, type PickedDocument, readDocument } from '@/core/files/pickers';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import type { PickedPhoto } from '@/platform/filePicker';
import { imageTools, type Jpeg } from '@/platform/imageTools';
import { compressionOf } from '../piecesJointes/piecesJointes.rules';
import { setStatutEnvoiMessage } from './envoiMessageSlice';
import { type HeldBrouillon, holdBrouillon, whileFetchingDoc } from './holdBrouillon';

/**
 * Lets the person choose one document. Undefined when he cancels or the document is too large;
 * rejects when it can't be read.
 */
export const openDocumentPicker = (): AppThunk<Promise<PickedDocument | undefined>> => async (dispatch) => {
  const message = dispatch(holdBrouillon());
  const [file] = await chooseDocuments(false);
  return file && whileFetchingDoc(message, () => dispatch(readDocument(file)));
};

/**
 * Lets the person choose several documents, and leaves out those that are too large. Undefined when he
 * cancels or one can't be read.
 */
export const openDocumentPickerMultiple = (): AppThunk<Promise<PickedDocument[] | undefined>> => async (dispatch) => {
  const message = dispatch(holdBrouillon());
  const chosen = await chooseDocuments(true);
  if (chosen.length === 0) return undefined;
  const readAll = async () => {
    const documents: PickedDocument[] = [];
    for (const file of chosen) {
      const document = await dispatch(readDocument(file));
      if (document) documents.push(document);
    }
    return documents;
  };
  try {
    return await whileFetchingDoc(message, readAll);
  } catch {
    alert(OPENING_FAILED);
    return undefined;
  }
};

/** Compresses a photo for sending. */
export const compressImage =
  (photo: Pick<PickedPhoto, 'uri' | 'width' | 'height'>, held?: HeldBrouillon): AppThunk<Promise<Jpeg>> =>
  async (dispatch) => {
    const message = held ?? dispatch(holdBrouillon());
    message.change(setStatutEnvoiMessage('en cours'));
    const { width, quality } = compressionOf(photo);
    const failure = "Une erreur est survenur lors du traitement de l'image.";
    const compress = () => imageTools.toJpeg(photo.uri, width, quality);
    const outcome = await dispatch(plainAction({ name: 'compressImage', failure }, compress));
    message.change(setStatutEnvoiMessage(outcome.ok ? 'envoye' : 'echec'));
    if (!outcome.ok) throw new Error('erreur lors de la compression', { cause: outcome.error });
    return outcome.value;
  };
