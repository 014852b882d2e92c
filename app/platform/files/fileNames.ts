import mime from 'mime/lite';

import type { LocalFile } from './types';

/** A name from outside, as one that can't lead out of its folder. */
export function toFileName(name: string | null | undefined): string {
  const last = name?.split(/[/\\]/).pop() ?? '';
  return /^\.*$/.test(last.trim()) ? 'NoName' : last;
}

/** Android's shared folder refuses these signs, and the preview of iOS ends a path at "?". */
export const toDiskName = (name: string): string => toFileName(name).replace(/["*:<>?|]/g, '_');

const UNKNOWN = 'application/octet-stream';

/** The bare type of a file: the one that was told, else that of its extension. */
export function typeOf({ type, name, uri }: Partial<LocalFile>): string {
  const told = type?.split(';')[0].trim().toLowerCase();
  return told && told !== UNKNOWN ? told : (mime.getType(name ?? uri ?? '') ?? UNKNOWN);
}
