import { getAppConfig } from '@/core/config/appConfig';
import { type Id, isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { fetchFailureAction } from '@/core/store/failureActions';
import { fetchSuccessAction } from '@/core/store/globalStatusSlice';
import { plainAction, valueOrThrow } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import { files } from '@/platform/files';
import { logError } from '@/platform/log';
import { choosePhotos, optionImagePicker, type PhotoSource } from '../piecesJointes/pickers';
import type { FichierTravail } from '../piecesJointes/piecesJointes.types';
import { describeContenu, isSentDocument } from './brouillon.rules';
import type { PieceJointeTransfert } from './brouillon.types';
import { followBrouillon, whileFetchingDoc } from './currentBrouillon';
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
import { FichierTravailService } from '../piecesJointes/FichierTravailService';
import { inOwnBrouillon } from './inOwnBrouillon';
import { compressImage, openDocumentPicker, openDocumentPickerMultiple } from './prepareFichiers';
import {
  ATTACHMENTS_TOO_LARGE,
  contentOf,
  isTooLargeToAttach,
  mimeTypeOf,
  nameOf,
  NAMELESS,
} from '../piecesJointes/piecesJointes.rules';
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

/** Uploads a file and adds it to the message's list. If the message was given up meanwhile, the file is dropped. */
export const createFichierTravailEnvoiMessage = (
  fichier: FichierTravail,
  size = fichier.size,
): AppThunk<Promise<void>> =>
  inOwnBrouillon((dispatch, getState) => {
    const { envoiMessage: brouillon, userConnectionInfos } = getState();
    const { idDocumentTravail, typeMessagerie } = brouillon;
    const { idTechPsIdentifie: account } = userConnectionInfos;
    const isCurrent = followBrouillon(getState);
    if (isSentDocument(brouillon, idDocumentTravail)) dispatch(setIdDocumentTravail(0));
    const upload = async () => {
      const { Id: IdDocumentTravail } = await dispatch(saveDocumentTravail(size));
      if (!isCurrent()) return;
      const attached = { ...fichier, IdDocumentTravail };
      try {
        const Id = await FichierTravailService.createFichierTravail(attached, typeMessagerie, account);
        if (!isCurrent()) return;
        if (!Id) throw new Error('The server gives the file no identifier.');
        dispatch(setFichiersTravail([...getState().envoiMessage.fichiersTravail, { ...attached, Id, size }]));
      } catch (error) {
        // The upload may have succeeded and only its answer been lost: nobody would see this file in the message.
        if (isCurrent()) dispatch(giveUpDocument(IdDocumentTravail));
        throw error;
      }
    };
    const failure = (error: unknown) => {
      if (!isCurrent()) return undefined;
      return error instanceof TooLargeError ? ATTACHMENTS_TOO_LARGE : NOT_UPLOADED;
    };
    const uploadOrTell = async () => valueOrThrow(await dispatch(plainAction({ name: 'upload', failure }, upload)));
    return dispatch(whileFetchingDoc(uploadOrTell));
  });

/**
 * Before a message is sent, makes sure that the document which is sent holds all its files: some may lie in a
 * document that was given up. Notes the sending, in case it gets no answer.
 */
export const followFichiers = (): AppThunk<(IdDocumentTravail: Id) => Promise<void>> =>
  inOwnBrouillon((dispatch, getState) => {
    const { fichiersTravail, typeMessagerie } = getState().envoiMessage;
    const { idTechPsIdentifie: account } = getState().userConnectionInfos;
    const isCurrent = followBrouillon(getState);
    return async (IdDocumentTravail) => {
      for (const { Id: before, ...fichier } of fichiersTravail) {
        if (isSameId(fichier.IdDocumentTravail, IdDocumentTravail)) continue;
        const brought = { ...fichier, IdDocumentTravail };
        const Id = await FichierTravailService.createFichierTravail(brought, typeMessagerie, account);
        if (!Id || !isCurrent()) throw new Error('The message does not hold the file.');
        const listed = getState().envoiMessage.fichiersTravail;
        dispatch(setFichiersTravail(listed.map((one) => (isSameId(one.Id, before) ? { ...brought, Id } : one))));
      }
      const contenu = describeContenu(getState().envoiMessage);
      dispatch(setDernierEnvoi({ idDocumentTravail: IdDocumentTravail, contenu }));
    };
  });

export const createDocumentTravailFromImage = (type: string, base64: string, size: number): AppThunk<Promise<void>> =>
  createFichierTravailEnvoiMessage(
    {
      NomFichierTravail: NAMELESS,
      MimeType: type,
      Date: new Date().toISOString(),
      IdTypePiece: ID_TYPE_PIECE_IMAGE,
      ContenuFichierTravail: base64,
    },
    size,
  );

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
export const documentSelected = (file: FichierChoisi, isImage: boolean, keepAsIs = false): AppThunk<Promise<void>> =>
  inOwnBrouillon(async (dispatch, getState) => {
    const isCurrent = followBrouillon(getState);
    const add = async () => {
      if (isImage && !keepAsIs) {
        const { width = 0, height = 0 } = file;
        const { uri, base64 } = await dispatch(compressImage({ uri: file.uri, width, height }));
        const size = await dispatch(measure(uri));
        if (isCurrent()) await dispatch(createDocumentTravailFromImage('image/jpeg', base64, size));
        return;
      }
      const size = await dispatch(measure(file.uri));
      if (!isCurrent()) return;
      if (isImage) {
        await dispatch(createDocumentTravailFromImage(file.type ?? '', contentOf(file.data ?? ''), size));
        return;
      }
      if (isTooLargeToAttach(size)) {
        void dispatch(fetchFailureAction({ message: ATTACHMENTS_TOO_LARGE }));
        throw new Error(ATTACHMENTS_TOO_LARGE);
      }
      await dispatch(createFichierTravailEnvoiMessage(toFichierTravail(file, ID_TYPE_PIECE_AUTRE_DOCUMENT), size));
    };
    await dispatch(whileFetchingDoc(add));
  });

/** Adds several files to the present message, one after the other, and stops at the first failure. */
export const documentSelectedMultiple = (
  chosen: FichierChoisi[],
  isImage: boolean,
  keepAsIs = false,
): AppThunk<Promise<void>> =>
  inOwnBrouillon(async (dispatch, getState) => {
    const isCurrent = followBrouillon(getState);
    await dispatch(
      whileFetchingDoc(async () => {
        for (const file of chosen) {
          if (isCurrent()) await dispatch(documentSelected(file, isImage, keepAsIs));
        }
      }),
    );
  });

/** Adds a file to those that wait for their document type. */
export const addFichierTemporaire =
  (file: FichierChoisi): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const size = await files.readSize(file.uri);
    dispatch(pushFichierTemporaire({ ...toFichierTravail(file, 0), size }));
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

/** Adds files that were chosen while the message was being written; each failure is shown at once. */
const attach = (chosen: FichierChoisi[], isImage: boolean) =>
  plainAction({ name: 'attach' }, documentSelectedMultiple(chosen, isImage));

/** Lets the person choose documents for the message. It returns before they are uploaded. */
export const addPJToMessage = () =>
  inOwnBrouillon(
    plainAction({ name: 'addPJToMessage', failure: NOT_READ, isBusy: true }, async (dispatch, getState) => {
      const isCurrent = followBrouillon(getState);
      const documents = await dispatch(openDocumentPickerMultiple());
      if (documents && isCurrent()) void dispatch(attach(documents, false));
    }),
  );

/** Lets the person choose or take photos for the message. It returns before they are uploaded. */
export const addPhotosToMessage = (source: PhotoSource): AppThunk<Promise<void>> =>
  inOwnBrouillon(async (dispatch, getState) => {
    const isCurrent = followBrouillon(getState);
    // The content isn't read here: the compression gives it, and the originals would fill the memory.
    const photos = await choosePhotos(source, { ...optionImagePicker, base64: false });
    // A notification may have opened another conversation meanwhile.
    if (photos.length > 0 && isCurrent()) void dispatch(attach(photos, true));
  });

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

export const deleteFichierTravail = ({ Id }: Pick<FichierTravail, 'Id'>): AppThunk =>
  inOwnBrouillon((dispatch, getState) => {
    const { idTechPsIdentifie: account } = getState().userConnectionInfos;
    const findDocument = () =>
      getState().envoiMessage.fichiersTravail.find((fichier) => isSameId(fichier.Id, Id))?.IdDocumentTravail;
    const remove = async () => {
      const { envoiMessage: brouillon } = getState();
      // A changed message gets another document than the sent one.
      const isSent = isSentDocument(brouillon, findDocument());
      try {
        if (Id && !isSent) await FichierTravailService.deleteFichierTravail(Id, brouillon.typeMessagerie, account);
      } catch (error) {
        logError('deleteFichierTravail', error);
        const IdDocumentTravail = findDocument();
        if (IdDocumentTravail && isSameId(IdDocumentTravail, getState().envoiMessage.idDocumentTravail)) {
          // The file is still shown, and leaves with another document: it may be gone from this one.
          dispatch(giveUpDocument(IdDocumentTravail));
          return;
        }
      }
      const { fichiersTravail } = getState().envoiMessage;
      dispatch(setFichiersTravail(fichiersTravail.filter((fichier) => !isSameId(fichier.Id, Id))));
    };
    // The file counts as being worked on until it is removed: otherwise a message sent meanwhile would take it along.
    confirmDeletion(() => void dispatch(whileFetchingDoc(remove)));
  });

/** Removes the forwarded document, which the message shows by its type. */
export const deleteTypePiece = (): AppThunk =>
  inOwnBrouillon((dispatch) => confirmDeletion(() => dispatch(setTypePieceTransfertDoc(null))));

export const deletePieceJointeMss =
  ({ IdLocalDoc, EtablissementId }: PieceJointeTransfert): AppThunk =>
  (dispatch, getState) => {
    confirmDeletion(() => {
      const pieces = getState().envoiMessage.piecesJointesTransfertList ?? [];
      const isRemoved = (piece: PieceJointeTransfert) =>
        isSameId(piece.IdLocalDoc, IdLocalDoc) && isSameId(piece.EtablissementId, EtablissementId);
      dispatch(setTransfertPiecesJointesList(pieces.filter((piece) => !isRemoved(piece))));
    });
  };

export const updateFichierTravailEnvoiMessage =
  (fichier: FichierTravail): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      await FichierTravailService.updateFichierTravail(fichier, getState().envoiMessage.typeMessagerie);
      dispatch(updateFichierTravail(fichier));
    } catch (error) {
      logError('updateFichierTravail', error);
      throw error;
    }
  };
