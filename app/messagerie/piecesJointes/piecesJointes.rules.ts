import mime from 'mime';

import { getAppConfig } from '@/core/config/appConfig';
import type { PickedFile, PickedPhoto } from '@/platform/filePicker/types';
import type { FichierTravail, LocalFile } from './piecesJointes.types';

const { SIZE_PIECE_JOINTES_MAX, TAILLE_IMAGE_MAX } = getAppConfig().constant;
const LARGEST_SIDE = 2000;

export const DOCUMENT_TOO_LARGE = 'La taille du document excède la limite autorisée (10Mo)';
export const ATTACHMENTS_TOO_LARGE =
  'Attention, pièce jointe non ajoutée. La totalité des pièces jointes dépasse la limite de 10Mo autorisée.';
export const NAMELESS = 'Pièce jointe depuis mobile';

// A document of exactly the limit can be picked, not be added to a message; the sum of them may reach the limit.
export const isTooLargeToPick = (size: number): boolean => size > SIZE_PIECE_JOINTES_MAX;
export const isTooLargeToAttach = (size: number): boolean => size >= SIZE_PIECE_JOINTES_MAX;
export const areTooLargeTogether = (fichiers: Pick<FichierTravail, 'size'>[], added = 0): boolean =>
  fichiers.reduce((total, { size = 0 }) => total + size, added) > SIZE_PIECE_JOINTES_MAX;

/** Without its last extension. */
export const nameOf = (fileName: string | undefined): string => fileName?.replace(/\.[^./]+$/, '') || NAMELESS;

export const convertDocumentToFile = ({ uri, name, type, size }: PickedFile): LocalFile => ({ uri, name, type, size });

export const convertImageToFile = ({ uri, fileName, type, fileSize }: PickedPhoto): LocalFile => ({
  uri,
  name: fileName ? nameOf(fileName) : undefined,
  type,
  size: fileSize,
});

// Given a whole name, the library would take a photo called "map" for a file of that extension.
const typeByExtension = (path = '') => mime.getType(/\.(\w+)$/.exec(path)?.[1] ?? '');

/** A photo's name has lost its extension and a browser's address has none: the picker's word counts then. */
export const mimeTypeOf = ({ name, uri, type }: LocalFile): string =>
  typeByExtension(name) ?? typeByExtension(uri) ?? (type || 'application/octet-stream');

/** The base64 of a data URL, or the text itself. */
export const contentOf = (data: string): string => data.slice(data.indexOf(',') + 1);

/** The width and the JPEG quality at which a photo leaves. */
export function compressionOf({ width, height }: { width: number; height: number }): {
  width: number;
  quality: number;
} {
  if (width * height <= TAILLE_IMAGE_MAX) return { width, quality: 1 };
  if (Math.max(width, height) <= LARGEST_SIDE) return { width, quality: 0.8 };
  const isPortrait = width < height;
  return { width: isPortrait ? Math.round((width * LARGEST_SIDE) / height) : LARGEST_SIDE, quality: 0.8 };
}
