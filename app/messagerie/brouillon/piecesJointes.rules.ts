import { getAppConfig } from '@/core/config/appConfig';
import type { FichierTravail } from './brouillon.types';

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
