import mime from 'mime';

import type { LocalFile } from './types';

/** Makes a name from outside safe: only its last segment stays, so that it can't lead out of its folder. */
export function toFileName(name: string | null | undefined): string {
  const last = name?.split(/[/\\]/).pop() ?? '';
  return /^\.*$/.test(last.trim()) ? 'NoName' : last;
}

/** Removes signs that Android's shared folder refuses, and "?", at which the preview of iOS would end a path. */
export const toDiskName = (name: string): string => toFileName(name).replace(/["*:<>?|]/g, '_');

const UNKNOWN = 'application/octet-stream';

/**
 * The MIME type for a path's extension. Only the extension is passed on: given a whole name, the library would take a
 * photo called "map" for a file of that type.
 */
export const typeByExtension = (path = ''): string | null => mime.getType(/\.(\w+)$/.exec(path)?.[1] ?? '');

/** The MIME type of a file without its parameters: the type that was given, else the one for its extension. */
export function typeOf({ type, name, uri }: Partial<LocalFile>): string {
  const told = type?.split(';')[0].trim().toLowerCase();
  return told && told !== UNKNOWN ? told : (typeByExtension(name ?? uri) ?? UNKNOWN);
}

/** Adds its type's extension to a name that tells no type: an iPhone opens a file by its extension alone. */
export function addExtension(name: string, type: string | undefined): string {
  const told = typeOf({ type });
  const extension = told === UNKNOWN || typeByExtension(name) ? null : mime.getExtension(told);
  return extension ? `${name}.${extension}` : name;
}
