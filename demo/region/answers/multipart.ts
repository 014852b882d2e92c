/*
 * Reads forms sent as multipart, from a body that is already in memory. `readParts` cuts it at the
 * boundary named in the headers, and the two exported readers pick a file or turn the parts into
 * texts.
 */
import { Refusal, type RegionRequest } from './types';

export interface SentFile {
  name: string;
  type: string;
  bytes: Buffer;
}

/**
 * The line break before a delimiter belongs to the delimiter, so it is cut off the end of each
 * part.
 */
const BREAK = Buffer.from('\r\n');

function readParts({ body, headers }: RegionRequest): { name?: string; head: string; bytes: Buffer }[] {
  const boundary = /boundary="?([^";]+)"?/.exec(headers['content-type'] ?? '')?.[1];
  if (!boundary || !Buffer.isBuffer(body)) throw new Refusal(400, { Message: 'Un formulaire est attendu.' });
  const delimiter = Buffer.from(`--${boundary}`);
  const parts = [];
  let start = body.indexOf(delimiter);
  while (start >= 0) {
    const end = body.indexOf(delimiter, start + delimiter.length);
    const headEnd = body.indexOf('\r\n\r\n', start);
    // The closing delimiter has no successor, which ends the loop. A part that was cut short is
    // left out in the same way.
    if (end < 0 || headEnd < 0) break;
    const head = body.toString('utf8', start, headEnd);
    // The semicolon keeps `filename=` from being taken for the name.
    const name = /;\s*name="?([^";\r\n]*)/i.exec(head)?.[1];
    // Skips the four bytes of the blank line. With `headEnd` at 60 and `end` at 100, bytes 64 to
    // 97 are copied.
    parts.push({ name, head, bytes: Buffer.from(body.subarray(headEnd + 4, end - BREAK.length)) });
    start = end;
  }
  return parts;
}

/** The part "file" of a form. */
export function readFile(request: RegionRequest): SentFile {
  const part = readParts(request).find(({ name }) => name?.toLowerCase().startsWith('file'));
  if (!part) throw new Refusal(400, { Message: 'Le fichier manque.' });
  return {
    // Only the last segment is used, whatever path the sender names.
    name: /filename="([^"]*)"/i.exec(part.head)?.[1].split(/[\\/]/).at(-1) ?? '',
    type: /content-type:\s*([^\r\n;]+)/i.exec(part.head)?.[1] ?? 'application/octet-stream',
    bytes: part.bytes,
  };
}

/** Reads a form whose parts are all texts. */
export const readTexts = (request: RegionRequest): Record<string, string | undefined> =>
  Object.fromEntries(readParts(request).map(({ name = '', bytes }) => [name, bytes.toString('utf8')]));
