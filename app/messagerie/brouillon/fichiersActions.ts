import { nanoid } from '@reduxjs/toolkit';

import { getAppConfig } from '@/core/config/appConfig';
import { choosePhotos, optionImagePicker, type PhotoSource } from '@/core/files/pickers';
import { type Id, isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { fetchFailureAction } from '@/core/store/failureActions';
import { fetchSuccessAction } from '@/core/store/globalStatusSlice';
import { plainAction, valueOrThrow } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { untilAborted } from '@/core/untilAborted';
import { alert } from '@/platform/alert';
import { files } from '@/platform/files';
import { logError } from '@/platform/log';
import { isSentDocument } from '../piecesJointes/dernierEnvoi.rules';
import { FichierTravailService } from '../piecesJointes/FichierTravailService';
import {
  ATTACHMENTS_TOO_LARGE,
  contentOf,
  isTooLargeToAttach,
  mimeTypeOf,
  nameOf,
  NAMELESS,
} from '../piecesJointes/piecesJointes.rules';
import type { FichierTravail } from '../piecesJointes/piecesJointes.types';
import { describeContenu } from './brouillon.rules';
import type { PieceJointeTransfert } from './brouillon.types';
import {
  giveUpDocument,
  pushFichierTemporaire,
  setDernierEnvoi,
  setFichiersTravail,
  setIdDocumentTravail,
  setTransfertPiecesJointesList,
  setTypePieceTransfertDoc,
  updateFichierTravail,
} from './envoiMessageSlice';
import { type HeldBrouillon, holdBrouillon, whileFetchingDoc } from './holdBrouillon';
import { compressImage, openDocumentPicker, openDocumentPickerMultiple } from './prepareFichiers';
import { saveDocumentTravail, TooLargeError } from './saveDocumentTravail';

const { ID_TYPE_PIECE_AUTRE_DOCUMENT, ID_TYPE_PIECE_IMAGE } = getAppConfig().envConstant;

const NOT_UPLOADED = "Le document n'a pas pu être transmis dans le temps imparti";
const NOT_READ = "Une erreur s'est produite lors de la récupération du document.";

/** A document or a photo from one of the pickers. */
export interface FichierChoisi {
  uri: string;
  name?: string;
  fileName?: string;
  type?: string;
  /** The content, either as a data URL or as base64 alone. */
  data?: string;
  width?: number;
  height?: number;
}

type NamedFichier = Pick<FichierTravail, 'Id' | 'idTemp'>;

const isSameFichier = (one: NamedFichier, other: NamedFichier) =>
  other.idTemp ? one.idTemp === other.idTemp : isSameId(one.Id, other.Id);

/** The newest upload of each message, by its signal. */
const turns = new WeakMap<AbortSignal, Promise<unknown>>();

/** Uploads the files of a message one after the other, so that they arrive in the order in which they are listed. */
function inTurn(message: HeldBrouillon, work: () => Promise<void>): Promise<void> {
  const turn = Promise.allSettled([turns.get(message.uploads)]).then(work);
  turns.set(message.uploads, turn);
  return turn;
}

const uploadFichier =
  (message: HeldBrouillon, fichier: FichierTravail, size = fichier.size): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const { idTechPsIdentifie: account } = message.author;
    const list = (added: Partial<FichierTravail>) => {
      const { fichiersTravail } = message.read() ?? {};
      if (fichiersTravail) message.change(setFichiersTravail([...fichiersTravail, { ...fichier, size, ...added }]));
    };
    const send = async () => {
      const before = message.read();
      if (before && isSentDocument(before, before.idDocumentTravail)) message.change(setIdDocumentTravail(0));
      const { Id: IdDocumentTravail } = await dispatch(saveDocumentTravail(message, size));
      const brouillon = message.read();
      if (!brouillon) return;
      try {
        const { typeMessagerie } = brouillon;
        const attached = { ...fichier, IdDocumentTravail };
        const Id = await FichierTravailService.createFichierTravail(attached, typeMessagerie, account, message.uploads);
        if (!Id) throw new Error('The server gives the file no identifier.');
        list({ IdDocumentTravail, Id });
      } catch (error) {
        // The server may have stored the file although the upload has failed. The message gets a new working document,
        // so that this file isn't sent without being shown.
        message.change(giveUpDocument(IdDocumentTravail));
        throw error;
      }
    };
    const upload = async () => {
      try {
        await send();
      } catch (error) {
        // The message doesn't leave without this file: it stays listed, and is uploaded again when the message is sent.
        if (!message.uploads.aborted && !(error instanceof TooLargeError)) list({ idTemp: nanoid() });
        throw error;
      }
    };
    const failure = (error: unknown) => {
      if (!message.read() || message.uploads.aborted) return undefined;
      return error instanceof TooLargeError ? ATTACHMENTS_TOO_LARGE : NOT_UPLOADED;
    };
    await whileFetchingDoc(message, async () =>
      valueOrThrow(await dispatch(plainAction({ name: 'upload', failure }, () => inTurn(message, upload)))),
    );
  };

/** Uploads a file and adds it to the message's list. If the message is given up before that, the file is dropped. */
export const createFichierTravailEnvoiMessage =
  (fichier: FichierTravail, size?: number): AppThunk<Promise<void>> =>
  (dispatch) =>
    dispatch(uploadFichier(dispatch(holdBrouillon()), fichier, size));

/**
 * Uploads again the files that are in another working document, just before the message is sent. Then stores what is
 * being sent, in case the server doesn't answer.
 */
export async function followFichiers(message: HeldBrouillon, IdDocumentTravail: Id): Promise<void> {
  const { idTechPsIdentifie: account } = message.author;
  for (const before of message.read()?.fichiersTravail ?? []) {
    if (isSameId(before.IdDocumentTravail, IdDocumentTravail)) continue;
    const brought = { ...before, Id: undefined, IdDocumentTravail };
    const typeMessagerie = message.read()?.typeMessagerie ?? '';
    const Id = await FichierTravailService.createFichierTravail(brought, typeMessagerie, account);
    const listed = message.read()?.fichiersTravail;
    if (!Id || !listed) throw new Error('The message does not hold the file.');
    message.change(setFichiersTravail(listed.map((one) => (isSameFichier(one, before) ? { ...brought, Id } : one))));
  }
  const brouillon = message.read();
  if (!brouillon) return;
  message.change(setDernierEnvoi({ documentTravail: { id: IdDocumentTravail }, contenu: describeContenu(brouillon) }));
}

const uploadImage = (message: HeldBrouillon, type: string, base64: string, size: number) =>
  uploadFichier(
    message,
    {
      NomFichierTravail: NAMELESS,
      MimeType: type,
      Date: new Date().toISOString(),
      IdTypePiece: ID_TYPE_PIECE_IMAGE,
      ContenuFichierTravail: base64,
    },
    size,
  );

export const createDocumentTravailFromImage =
  (type: string, base64: string, size: number): AppThunk<Promise<void>> =>
  (dispatch) =>
    dispatch(uploadImage(dispatch(holdBrouillon()), type, base64, size));

const toFichierTravail = (file: FichierChoisi, IdTypePiece: number): FichierTravail => ({
  NomFichierTravail: nameOf(file.name || file.fileName),
  // The name is sent without its extension: only this type tells the recipient's device what the file is.
  MimeType: file.type || mimeTypeOf({ uri: file.uri, name: file.name || file.fileName }),
  Date: new Date().toISOString(),
  IdTypePiece,
  ContenuFichierTravail: contentOf(file.data ?? ''),
});

const measure =
  (uri: string): AppThunk<Promise<number>> =>
  async (dispatch) =>
    valueOrThrow(await dispatch(plainAction({ name: 'measure', failure: NOT_READ }, () => files.readSize(uri))));

/** Adds a chosen file to the message; `keepAsIs` sends a picture uncompressed. */
export const documentSelected =
  (file: FichierChoisi, isImage: boolean, keepAsIs = false, held?: HeldBrouillon): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const message = held ?? dispatch(holdBrouillon());
    const add = async () => {
      if (isImage && !keepAsIs) {
        const { width = 0, height = 0 } = file;
        const { uri, base64, type } = await dispatch(compressImage({ uri: file.uri, width, height }, message));
        const size = await dispatch(measure(uri));
        if (message.read()) await dispatch(uploadImage(message, type, base64, size));
        return;
      }
      const size = await dispatch(measure(file.uri));
      if (!message.read()) return;
      if (isImage) {
        await dispatch(uploadImage(message, file.type ?? '', contentOf(file.data ?? ''), size));
        return;
      }
      if (isTooLargeToAttach(size)) {
        void dispatch(fetchFailureAction({ message: ATTACHMENTS_TOO_LARGE }));
        throw new Error(ATTACHMENTS_TOO_LARGE);
      }
      await dispatch(uploadFichier(message, toFichierTravail(file, ID_TYPE_PIECE_AUTRE_DOCUMENT), size));
    };
    await whileFetchingDoc(message, add);
  };

/** Adds several files to a message, one after the other. Failures are shown, and don't keep back the other files. */
export const documentSelectedMultiple =
  (chosen: FichierChoisi[], isImage: boolean, keepAsIs = false, held?: HeldBrouillon): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const message = held ?? dispatch(holdBrouillon());
    await whileFetchingDoc(message, async () => {
      for (const file of chosen) {
        if (!message.read() || message.uploads.aborted) return;
        await dispatch(plainAction({ name: 'attach' }, documentSelected(file, isImage, keepAsIs, message)));
      }
    });
  };

/** Adds a file to those that wait for their document type. */
export const addFichierTemporaire =
  (file: FichierChoisi): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const message = dispatch(holdBrouillon());
    const size = await files.readSize(file.uri);
    message.change(pushFichierTemporaire({ ...toFichierTravail(file, 0), size }));
  };

/** Lets the person choose a file, then its document type. */
export const addPJ = () =>
  plainAction({ name: 'addPJ', failure: NOT_READ }, async (dispatch) => {
    const document = await dispatch(openDocumentPicker());
    if (!document) return;
    dispatch(fetchSuccessAction());
    await dispatch(addFichierTemporaire(document));
    NavigationService.navigate('ChoixTypePiece');
  });

/**
 * Lets the person choose files for the message, and returns before they are uploaded. The message is held from the
 * first tap: the device closes its chooser before it gives the files.
 */
const attachChosen =
  (isImage: boolean, choose: () => Promise<FichierChoisi[] | undefined>): AppThunk<Promise<void>> =>
  (dispatch) => {
    const message = dispatch(holdBrouillon());
    return whileFetchingDoc(message, async () => {
      const chosen = await untilAborted(choose(), message.uploads);
      if (chosen && message.read()) void dispatch(documentSelectedMultiple(chosen, isImage, false, message));
    });
  };

export const addPJToMessage = () =>
  plainAction({ name: 'addPJToMessage', failure: NOT_READ, isBusy: true }, (dispatch) =>
    dispatch(attachChosen(false, () => dispatch(openDocumentPickerMultiple()))),
  );

export const addPhotosToMessage = (source: PhotoSource): AppThunk<Promise<void>> =>
  // The content isn't read here: the compression gives it, and the originals would fill the memory.
  attachChosen(true, () => choosePhotos(source, { ...optionImagePicker, base64: false }));

function confirmDeletion(onConfirmed: () => void): void {
  alert(
    'Suppression de la pièce jointe',
    'Voulez-vous vraiment supprimer ce fichier ?',
    [
      { text: 'Non', style: 'cancel' },
      { text: 'Oui', onPress: onConfirmed },
    ],
    { cancelable: true },
  );
}

export const deleteFichierTravail =
  (removed: NamedFichier): AppThunk =>
  (dispatch) => {
    const message = dispatch(holdBrouillon());
    const { idTechPsIdentifie: account } = message.author;
    const remove = async () => {
      const before = message.read();
      const findDocument = () =>
        message.read()?.fichiersTravail.find((fichier) => isSameFichier(fichier, removed))?.IdDocumentTravail;
      // If the app has already tried to send this document, its files stay there: the changed message gets a new one.
      const isSent = before && isSentDocument(before, findDocument());
      try {
        if (removed.Id && before && !isSent)
          await FichierTravailService.deleteFichierTravail(removed.Id, before.typeMessagerie, account);
      } catch (error) {
        logError('deleteFichierTravail', error);
        const IdDocumentTravail = findDocument();
        if (IdDocumentTravail && isSameId(IdDocumentTravail, message.read()?.idDocumentTravail)) {
          // The deletion has failed, so the file stays in the message. But the server may have deleted it: the message
          // gets a new working document.
          message.change(giveUpDocument(IdDocumentTravail));
          return;
        }
      }
      const listed = message.read()?.fichiersTravail ?? [];
      message.change(setFichiersTravail(listed.filter((fichier) => !isSameFichier(fichier, removed))));
    };
    // Blocks the sending until the file is removed: otherwise the message could still be sent with it.
    confirmDeletion(() => void whileFetchingDoc(message, remove));
  };

/** Removes the forwarded document, which the message shows by its type. */
export const deleteTypePiece = (): AppThunk => (dispatch) => {
  const message = dispatch(holdBrouillon());
  confirmDeletion(() => message.change(setTypePieceTransfertDoc(null)));
};

export const deletePieceJointeMss =
  ({ IdLocalDoc, EtablissementId }: PieceJointeTransfert): AppThunk =>
  (dispatch) => {
    const message = dispatch(holdBrouillon());
    confirmDeletion(() => {
      const pieces = message.read()?.piecesJointesTransfertList ?? [];
      const isRemoved = (piece: PieceJointeTransfert) =>
        isSameId(piece.IdLocalDoc, IdLocalDoc) && isSameId(piece.EtablissementId, EtablissementId);
      message.change(setTransfertPiecesJointesList(pieces.filter((piece) => !isRemoved(piece))));
    });
  };

export const updateFichierTravailEnvoiMessage =
  (fichier: FichierTravail): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const message = dispatch(holdBrouillon());
    const { typeMessagerie } = getState().envoiMessage;
    try {
      await FichierTravailService.updateFichierTravail(fichier, typeMessagerie, message.author.idTechPsIdentifie);
      message.change(updateFichierTravail(fichier));
    } catch (error) {
      logError('updateFichierTravail', error);
      throw error;
    }
  };
