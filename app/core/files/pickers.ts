import { getAppConfig } from '@/core/config/appConfig';
import { plainAction, ShownError, valueOrThrow } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import { filePicker, type PickedFile, type PickedPhoto, type PhotoOptions } from '@/platform/filePicker';
import { files } from '@/platform/files';
import { imageTools } from '@/platform/imageTools';
import { logError } from '@/platform/log';
import { permissions } from '@/platform/permissions';

export const OPENING_FAILED = "Erreur à l'ouverture du document";
export const DOCUMENT_EMPTY = 'Ce document est vide. Veuillez en choisir un autre.';
export const DOCUMENT_TOO_LARGE = 'La taille du document excède la limite autorisée (10Mo)';

export const isTooLargeToPick = (size: number): boolean => size > getAppConfig().constant.SIZE_PIECE_JOINTES_MAX;

/** Whether files may be read. It asks for the permission if the device has one; a refusal shows no message. */
export async function canReadFiles(): Promise<boolean> {
  try {
    await permissions.getReadPermission();
    return true;
  } catch (error) {
    logError('getReadPermission', error);
    return false;
  }
}

/** Lets the person choose documents; gives an empty list when he cancels. */
export async function chooseDocuments(isMultiple: boolean): Promise<PickedFile[]> {
  try {
    return await filePicker.pickDocuments({ isMultiple });
  } catch (error) {
    logError('pickDocuments', error);
    alert(OPENING_FAILED);
    return [];
  }
}

export interface PickedDocument extends PickedFile {
  /** The whole content, as a data URL. */
  data: string;
}

/** Reads a document. An empty one or one over the limit gives undefined, and the person is told. */
export const readDocument =
  (file: PickedFile): AppThunk<Promise<PickedDocument | undefined>> =>
  async (dispatch) => {
    const read = async () => {
      const size = file.size ?? (await files.readSize(file.uri));
      if (isTooLargeToPick(size)) throw new ShownError(DOCUMENT_TOO_LARGE);
      const type = file.type ?? 'application/octet-stream';
      const content = await files.readBase64(file.uri);
      // The size isn't asked: Android gives 0 for files whose size it doesn't know.
      if (!content) throw new ShownError(DOCUMENT_EMPTY);
      return { ...file, size, data: `data:${type};base64,${content}` };
    };
    const outcome = await dispatch(plainAction({ name: 'readDocument', failure: OPENING_FAILED }, read));
    return !outcome.ok && outcome.error instanceof ShownError ? undefined : valueOrThrow(outcome);
  };

const PHOTOS_UNREADABLE = 'Une photo n’a pas pu être lue. Aucune photo n’a été ajoutée.';
const PHOTO_FAILED = 'La photo n’a pas pu être prise. Veuillez réessayer.';

export const optionImagePicker: PhotoOptions = { base64: true, quality: 0.8, allowsMultipleSelection: true };

export type PhotoSource = 'library' | 'camera';

const REDUCED_WIDTH = 2000;

/** Reduces the photos that are over the limit: some cameras make no smaller ones. */
async function reduceLarge(photos: PickedPhoto[]): Promise<PickedPhoto[]> {
  const fitting: PickedPhoto[] = [];
  // One after the other: several large photos at once would fill the memory.
  for (const photo of photos) {
    const { uri, width, fileName } = photo;
    const isLarge = isTooLargeToPick(await files.readSize(uri));
    const reduced = isLarge && (await imageTools.toJpeg(uri, Math.min(width || REDUCED_WIDTH, REDUCED_WIDTH), 0.8));
    const name = fileName?.replace(/(\.\w+)?$/, '.jpg');
    fitting.push(reduced ? { ...reduced, fileName: name, type: 'image/jpeg' } : photo);
  }
  return fitting;
}

/** Needs the camera permission. */
export const takePhoto = async (options?: PhotoOptions) => reduceLarge(await filePicker.takePhoto(options));

/**
 * Lets the person choose photos or take one, none of them over the limit; gives an empty list when he cancels or refuses
 * the camera.
 */
export async function choosePhotos(source: PhotoSource, options?: PhotoOptions): Promise<PickedPhoto[]> {
  try {
    if (source === 'library') return await reduceLarge(await filePicker.pickPhotos(options));
    if (await permissions.askCamera()) return await takePhoto(options);
    alert(
      'Attention',
      "Vous devez autoriser l'application à utiliser la caméra pour pouvoir utiliser cette fonctionnalité. Merci de vous rendre dans les réglages du téléphone.",
    );
  } catch (error) {
    logError(source === 'library' ? 'error openPicker' : 'error openCamera', error);
    // If one of several photos can't be read, the device gives none of them.
    alert(source === 'library' ? PHOTOS_UNREADABLE : PHOTO_FAILED);
  }
  return [];
}
