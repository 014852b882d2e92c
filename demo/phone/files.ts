import { createReadStream, statSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';

const TYPES: Record<string, string> = {
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.ico': 'image/x-icon',
};

/** Sends a file of the folder; false when there is none under that path. */
export function sendFile(folder: string, path: string, response: ServerResponse): boolean {
  const file = normalize(join(folder, decodeURIComponent(path)));
  const type = TYPES[extname(file)];
  if (!type || !file.startsWith(folder + sep) || !statSync(file, { throwIfNoEntry: false })?.isFile()) return false;
  // The bundler names these files after their contents.
  response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'max-age=31536000, immutable' });
  createReadStream(file).pipe(response);
  return true;
}
