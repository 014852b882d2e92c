import { getAppConfig } from '@/core/config/appConfig';
import type { PickedFile, PickedPhoto } from '@/platform/filePicker/types';
import { typeByExtension } from '@/platform/files/fileNames';
import type { LocalFile } from '@/platform/files/types';
import type { FichierTravail } from './piecesJointes.types';

const { SIZE_PIECE_JOINTES_MAX, TAILLE_IMAGE_MAX } = getAppConfig().constant;
const LARGEST_SIDE = 2000;

export const ATTACHMENTS_TOO_LARGE =
  'Attention, pièce jointe non ajoutée. La totalité des pièces jointes dépasse la limite de 10Mo autorisée.';
export const NAMELESS = 'Pièce jointe depuis mobile';

// A file exactly as large as the limit can be chosen (`isTooLargeToPick`), but not added to a message. All files
// together may reach the limit.
export const isTooLargeToAttach = (size: number): boolean => size >= SIZE_PIECE_JOINTES_MAX;
export const areTooLargeTogether = (fichiers: Pick<FichierTravail, 'size'>[], added = 0): boolean =>
  fichiers.reduce((total, { size = 0 }) => total + size, added) > SIZE_PIECE_JOINTES_MAX;

/** A file name without its extension. */
export const nameOf = (fileName: string | undefined): string => fileName?.replace(/\.[^./]+$/, '') || NAMELESS;

export const convertDocumentToFile = ({ uri, name, type, size }: PickedFile): LocalFile => ({ uri, name, type, size });

/**
 * Names a photo by what it is now: the device may have turned another format into JPEG, and only the address of its copy
 * tells so. In a browser the address has no extension, and the photo is as it was.
 */
export function convertImageToFile({ uri, fileName, type, fileSize }: PickedPhoto): LocalFile {
  const [extension] = /\.\w+$/.exec(uri) ?? /\.\w+$/.exec(fileName ?? '') ?? [''];
  return { uri, name: fileName && nameOf(fileName) + extension, type, size: fileSize };
}

/** The type by the file's extension. A name and a browser's address may have none: then the picker's type is used. */
export const mimeTypeOf = ({ name, uri, type }: LocalFile): string =>
  typeByExtension(name) ?? typeByExtension(uri) ?? (type || 'application/octet-stream');

/** The base64 part of a data URL, or the text itself. */
export const contentOf = (data: string): string => data.slice(data.indexOf(',') + 1);

/** The width and the JPEG quality to which a photo is reduced before it is sent. */
export function compressionOf({ width, height }: { width: number; height: number }): {
  width: number;
  quality: number;
} {
  if (width * height <= TAILLE_IMAGE_MAX) return { width, quality: 1 };
  if (Math.max(width, height) <= LARGEST_SIDE) return { width, quality: 0.8 };
  const isPortrait = width < height;
  return { width: isPortrait ? Math.round((width * LARGEST_SIDE) / height) : LARGEST_SIDE, quality: 0.8 };
}
