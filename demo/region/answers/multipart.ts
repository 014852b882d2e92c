import { Refusal, type RegionRequest } from './types';

export interface SentFile {
  name: string;
  type: string;
  bytes: Buffer;
}

const BREAK = Buffer.from('\r\n');

/** The part "file" of a form. */
export function readFile({ body, headers }: RegionRequest): SentFile {
  const boundary = /boundary="?([^";]+)"?/.exec(headers['content-type'] ?? '')?.[1];
  if (!boundary || !Buffer.isBuffer(body)) throw new Refusal(400, { Message: 'Un formulaire est attendu.' });
  const delimiter = Buffer.from(`--${boundary}`);
  let start = body.indexOf(delimiter);
  while (start >= 0) {
    const end = body.indexOf(delimiter, start + delimiter.length);
    const headEnd = body.indexOf('\r\n\r\n', start);
    if (end < 0 || headEnd < 0) break;
    const head = body.toString('utf8', start, headEnd);
    if (/;\s*name="?file"?/i.test(head)) {
      return {
        // The last segment only, whatever the sender calls it.
        name: /filename="([^"]*)"/i.exec(head)?.[1].split(/[\\/]/).at(-1) ?? '',
        type: /content-type:\s*([^\r\n;]+)/i.exec(head)?.[1] ?? 'application/octet-stream',
        bytes: Buffer.from(body.subarray(headEnd + 4, end - BREAK.length)),
      };
    }
    start = end;
  }
  throw new Refusal(400, { Message: 'Le fichier manque.' });
}
