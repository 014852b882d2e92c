import { createReadStream, statSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { extname, join, sep } from 'node:path';

const TYPES: Record<string, string> = {
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.ico': 'image/x-icon',
};

function decode(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    return '';
  }
}

/** Sends a file from a folder. Gives false when there is none under that path. */
export function sendFile(folder: string, path: string, response: ServerResponse): boolean {
  const file = join(folder, decode(path));
  const type = TYPES[extname(file)];
  if (!type || file.includes('\0') || !file.startsWith(folder + sep)) return false;
  if (!statSync(file, { throwIfNoEntry: false })?.isFile()) return false;
  // The names of these files change with their contents: browsers may keep them.
  response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'max-age=31536000, immutable' });
  createReadStream(file).pipe(response);
  return true;
}
