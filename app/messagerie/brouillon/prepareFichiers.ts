import { chooseDocuments, OPENING_FAILED, type PickedDocument, readDocument } from '@/core/files/pickers';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import type { PickedPhoto } from '@/platform/filePicker';
import { files } from '@/platform/files';
import { imageTools } from '@/platform/imageTools';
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
  const chosen = await chooseDocuments(true);
  if (chosen.length === 0) return undefined;
  const documents: PickedDocument[] = [];
  try {
    for (const file of chosen) {
      const document = await dispatch(readDocument(file));
      if (document) documents.push(document);
    }
    return documents;
  } catch {
    alert(OPENING_FAILED);
    return undefined;
  }
};

interface PreparedImage {
  uri: string;
  base64: string;
  type: string;
}

/** How every PNG begins, in base64. */
const PNG_START = 'iVBORw0KGgo';

async function prepareImage({ uri, ...size }: Pick<PickedPhoto, 'uri' | 'width' | 'height'>): Promise<PreparedImage> {
  const { width, quality } = compressionOf(size);
  if (quality === 1) {
    // A small PNG stays as it is: JPEG has no transparency, and Android would paint it black.
    const base64 = await files.readBase64(uri);
    if (base64.startsWith(PNG_START)) return { uri, base64, type: 'image/png' };
  }
  return { ...(await imageTools.toJpeg(uri, width, quality)), type: 'image/jpeg' };
}

/** Prepares a photo for sending: a large one is compressed. */
export const compressImage =
  (photo: Pick<PickedPhoto, 'uri' | 'width' | 'height'>, held?: HeldBrouillon): AppThunk<Promise<PreparedImage>> =>
  async (dispatch) => {
    const message = held ?? dispatch(holdBrouillon());
    message.change(setStatutEnvoiMessage('en cours'));
    const failure = "Une erreur est survenur lors du traitement de l'image.";
    const outcome = await dispatch(plainAction({ name: 'compressImage', failure }, () => prepareImage(photo)));
    message.change(setStatutEnvoiMessage(outcome.ok ? 'envoye' : 'echec'));
    if (!outcome.ok) throw new Error('erreur lors de la compression', { cause: outcome.error });
    return outcome.value;
  };
