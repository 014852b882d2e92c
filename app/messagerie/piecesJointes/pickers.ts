import { alert } from '@/platform/alert';
import { filePicker, type PickedFile, type PickedPhoto, type PhotoOptions } from '@/platform/filePicker';
import { logError } from '@/platform/log';
import { permissions } from '@/platform/permissions';

export const OPENING_FAILED = "Erreur à l'ouverture du document";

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

export const optionImagePicker: PhotoOptions = { base64: true, quality: 0.8, allowsMultipleSelection: true };

export type PhotoSource = 'library' | 'camera';

/** Lets the person choose photos or take one; gives an empty list when he cancels or refuses the camera. */
export async function choosePhotos(source: PhotoSource, options?: PhotoOptions): Promise<PickedPhoto[]> {
  try {
    if (source === 'library') return await filePicker.pickPhotos(options);
    if (await permissions.askCamera()) return await filePicker.takePhoto(options);
    alert(
      'Attention',
      "Vous devez autoriser l'application à utiliser la caméra pour pouvoir utiliser cette fonctionnalité. Merci de vous rendre dans les réglages du téléphone.",
    );
  } catch (error) {
    logError(source === 'library' ? 'error openPicker' : 'error openCamera', error);
  }
  return [];
}
