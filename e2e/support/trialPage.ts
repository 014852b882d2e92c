import { execFile } from 'node:child_process';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { promisify } from 'node:util';

import { sendFile } from '../../demo/phone/files';

const ROOT = join(__dirname, '../..');

export interface TrialPage {
  address: string;
  close: () => void;
}

function html(edition: string): string {
  const build = JSON.stringify({ edition }).replace(/</g, '\\u003c');
  return `<!doctype html><html lang="fr"><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>Essais</title>
<style>html, body { height: 100% } body { margin: 0; overflow: hidden } #root { display: flex; height: 100% }</style>
<script>globalThis.__KALYRA_BUILD__=${build}</script></head>
<body><div id="root"></div><script src="/page.js" defer></script></body></html>`;
}

/** Builds a page from an entry file of its own, separately from the app's bundle. */
export async function buildTrialPage(entry: string): Promise<string> {
  const folder = join(ROOT, '.cache', entry.replace(/\W/g, '-'));
  const options = ['--platform', 'web', '--dev', 'false', '--minify', 'true', '--entry-file', entry];
  const output = ['--bundle-output', join(folder, 'page.js'), '--assets-dest', folder];
  await promisify(execFile)('npx', ['expo', 'export:embed', ...options, ...output], {
    cwd: ROOT,
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    maxBuffer: 1e8,
  });
  return folder;
}

/** Serves a built page: `/`, or `/?edition=MIRVO` for another edition. */
export async function serveTrialPage(folder: string, port = 0): Promise<TrialPage> {
  const server = createServer((request, response) => {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
    if (pathname === '/') {
      response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' });
      response.end(html(searchParams.get('edition') ?? 'VORNE'));
    } else if (!sendFile(folder, pathname, response)) {
      response.writeHead(404).end();
    }
  });
  await new Promise<void>((resolve) => server.listen(port, '127.0.0.1', resolve));
  const { port: given } = server.address() as AddressInfo;
  return { address: `http://localhost:${given}/`, close: () => server.close() };
}
