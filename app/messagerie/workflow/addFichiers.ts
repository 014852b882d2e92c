import { nanoid } from '@reduxjs/toolkit';
import dayjs from 'dayjs';

import {
  canReadFiles,
  chooseDocuments,
  choosePhotos,
  DOCUMENT_TOO_LARGE,
  isTooLargeToPick,
  optionImagePicker,
  type PhotoSource,
} from '@/core/files/pickers';
import { showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import { showErrorToast } from '@/core/store/failureActions';
import { plainAction } from '@/core/store/plainAction';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import type { AppThunk } from '@/core/store/storeReference';
import { untilAborted } from '@/core/untilAborted';
import { files, type LocalFile } from '@/platform/files';
import { convertDocumentToFile, convertImageToFile, mimeTypeOf, NAMELESS } from '../piecesJointes/piecesJointes.rules';
import { documentsSelectors, getTypesPiece } from '../piecesJointes/typesPiece';
import { updateFichierDate, updateFichierType } from './changeFichiers';
import { ensureDocumentTravail, giveUpDocumentTravail } from './ensureDocumentTravail';
import { findFichier, blockSending, inTurn, waitForTurns } from './travauxFichiers';
import { uploadFichier } from './uploadFichier';
import { FILE_SUBJECT } from './workflow.rules';
import { NO_TYPE, type Origine } from './workflow.types';
import { updateWorkflowField } from './workflowActions';
import { workflowSelectors } from './workflowSelectors';
import { addFichier, type FichierChoisi, updateFichierFromStore, updateProgress } from './workflowSlice';
import { getWorkflowVisit } from './workflowVisit';

/** A document that the server holds already. */
export interface ExistingPiece {
  libelle: string;
  idLocalDoc: Id;
  date?: string | null;
  idTypePiece?: Id | null;
  idEtablissement?: Id | null;
}

const MEGABYTE = 1024 * 1024;
const WITH_SUBJECT = ['create-conversation', 'create-mss', 'create-mss-patient'];

/** Lists an attachment, and adds it to the working document after those that were listed before. */
const attach =
  (fichier: FichierChoisi & { origine: Origine }): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const { idTemp, origine } = fichier;
    const before = dispatch(waitForTurns());
    dispatch(addFichier(fichier));
    return dispatch(
      inTurn(idTemp, async (saved, visit, signal) => {
        const upload = async () => {
          await before;
          const isWanted = () => visit.isCurrent() && findFichier(getState(), idTemp);
          // If the file is removed meanwhile, the message doesn't wait for its working document.
          const documentTravail = isWanted() && (await untilAborted(dispatch(ensureDocumentTravail()), signal));
          if (!documentTravail || !isWanted()) return;
          saved.documentTravail = documentTravail;
          saved.id = await uploadFichier(origine, documentTravail, {
            signal,
            onUploadProgress: ({ progress }) => {
              if (progress) dispatch(updateProgress({ idTemp, progress: progress * 100 }));
            },
          });
        };
        const { ok } = await dispatch(plainAction({ name: 'attach' }, upload));
        if (!visit.isCurrent()) return;
        const listed = findFichier(getState(), idTemp);
        const { id, documentTravail } = saved;
        dispatch(updateFichierFromStore({ idTemp, id, documentTravail, status: ok ? 'fulfilled' : 'rejected' }));
        if (!ok && listed) showToast(`Impossible d'ajouter le fichier ${listed.libelle}`);
        // The server may have stored a file that has failed here or was removed. The message gets a new working
        // document, so that this file isn't sent without being shown.
        if (!(ok && listed) && documentTravail) dispatch(giveUpDocumentTravail(documentTravail));
      }),
    );
  };

const sendFichierTravail =
  (file: LocalFile): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const idTemp = nanoid();
    const upload = { uri: file.uri, name: file.name || NAMELESS, type: mimeTypeOf(file) };
    await dispatch(attach({ idTemp, libelle: upload.name, origine: { file: upload } }));
    // The attachment is missing if the user has removed it or started another message during the upload.
    const uploaded = findFichier(getState(), idTemp);
    if (!uploaded?.id) return;
    const { type, objet } = workflowSelectors.current(getState());
    if (objet === '' && WITH_SUBJECT.includes(type ?? '')) {
      dispatch(updateWorkflowField.simple(type, 'objet', FILE_SUBJECT));
    }
    if (!uploaded.date) await dispatch(updateFichierDate({ idTemp, date: new Date().toISOString() }));
  };

/** Adds several files to the present message. Failures are shown, and don't keep back the other files. */
export const createFichierTravail =
  (chosen: LocalFile[]): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const visit = getWorkflowVisit(getState);
    const limit = getConfigurationFrontSelector(getState())?.documents?.documentTailleMaxEnMo ?? Infinity;
    const addAll = async () => {
      // A file whose size can't be read is uploaded too. If it is unreadable, the upload reports it.
      const sizes = await Promise.all(chosen.map(({ uri, size }) => files.readSize(uri).catch(() => size ?? 0)));
      if (!visit.isCurrent()) return;
      const add = (file: LocalFile, index: number) =>
        sizes[index] > limit * MEGABYTE
          ? dispatch(showErrorToast(`"${file.name ?? NAMELESS}" est trop volumineux (${limit}Mo max)`))
          : dispatch(sendFichierTravail(file));
      await Promise.all(chosen.map(add));
    };
    return dispatch(blockSending(addAll));
  };

/** Attaches a document of a conversation, with its date and type. Failures are shown. */
export const addExistingFichierTravail =
  ({ libelle, idLocalDoc, date, idTypePiece, idEtablissement }: ExistingPiece): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const idTemp = nanoid();
    const idType = idTypePiece ?? undefined;
    const piece = { idLocalDoc, idEtablissement: idEtablissement ?? undefined, idType, libelle };
    const add = async () => {
      await Promise.all([
        documentsSelectors.typesPiece(getState()).length === 0 && dispatch(getTypesPiece()),
        dispatch(attach({ idTemp, libelle, idType: idType ?? NO_TYPE, origine: { piece } })),
      ]);
      const attached = findFichier(getState(), idTemp);
      if (!attached?.id) return;
      // If the user has chosen a date or a type during the upload, his choice stays.
      const isDated = !attached.date && date && dayjs(date).isValid();
      const type = documentsSelectors.typesPiece(getState()).find(({ id }) => isSameId(id, idType));
      await Promise.all([
        isDated && dispatch(updateFichierDate({ idTemp, date: dayjs(date).toISOString() })),
        type && isSameId(attached.type?.id, type.id) && dispatch(updateFichierType({ idTemp, type })),
      ]);
    };
    return dispatch(blockSending(add));
  };

/**
 * Lets the person choose files for the message, and returns before they are uploaded. The message is held from the
 * first tap: the device closes its chooser before it gives the files.
 */
const attachChosen =
  (choose: () => Promise<LocalFile[]>): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const visit = getWorkflowVisit(getState);
    const attachAll = async () => {
      const chosen = await choose();
      if (chosen.length > 0 && visit.isCurrent()) void dispatch(createFichierTravail(chosen));
    };
    return dispatch(blockSending(attachAll));
  };

export const pickAndSelectDocuments = (): AppThunk<Promise<void>> => (dispatch) =>
  dispatch(
    attachChosen(async () => {
      const chosen = (await canReadFiles()) ? await chooseDocuments(true) : [];
      const documents = chosen.filter(({ size = 0 }) => !isTooLargeToPick(size));
      if (documents.length < chosen.length) void dispatch(showErrorToast(DOCUMENT_TOO_LARGE));
      return documents.map(convertDocumentToFile);
    }),
  );

export const pickAndSelectPhotos = (source: PhotoSource): AppThunk<Promise<void>> =>
  attachChosen(async () => {
    const photos = await choosePhotos(source, { ...optionImagePicker, base64: false });
    return photos.map(convertImageToFile);
  });
