/*
 * Brings up what the platform tests talk to: two HTTPS back ends in this process, and the phones
 * in a child process that serves the bundled page. `openServers` makes the certificates and the
 * page first, then starts the back ends, because the phones are given their addresses at launch.
 * Last it waits for the line in which the phones print their port. The caller owns all of it and
 * must call `close`.
 */
import { type ChildProcess, execFile, spawn } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:https';
import type { AddressInfo, Server } from 'node:net';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import type { TLSSocket } from 'node:tls';
import { promisify } from 'node:util';

import { Server as LiveServer } from 'socket.io';

import type { Authority } from '../../demo/region/authority';

const ROOT = join(__dirname, '../..');
const FOLDER = join(ROOT, '.cache/platform');
/** The only client with a certificate. */
export const CLIENT = { name: 'PS-1', password: 'bon-code' };

type Issued = Omit<Authority, 'issueClient'> & { client: string };

/**
 * Runs the script in a Node process of its own and parses what it prints. The output must be JSON
 * and nothing else, or the parsing fails.
 */
async function openAuthority(): Promise<Issued> {
  const file = join(ROOT, 'e2e/platform/authority.ts');
  const options = ['--import', 'tsx', file, join(FOLDER, 'authority'), CLIENT.name, CLIENT.password];
  const { stdout } = await promisify(execFile)(process.execPath, options, { cwd: ROOT });
  return JSON.parse(stdout) as Issued;
}

/** Builds a page with nothing but the device services, with the app's own bundler. */
async function buildPage(): Promise<void> {
  mkdirSync(FOLDER, { recursive: true });
  writeFileSync(
    join(FOLDER, 'index.html'),
    '<!doctype html><html lang="fr"><head><title>Services</title></head><body><div id="root"></div><script src="/page.js"></script></body></html>',
  );
  const options = ['--platform', 'web', '--dev', 'false', '--entry-file', 'e2e/platform/index.tsx'];
  const output = ['--bundle-output', join(FOLDER, 'page.js'), '--assets-dest', FOLDER];
  await promisify(execFile)('npx', ['expo', 'export:embed', ...options, ...output], {
    cwd: ROOT,
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
  });
}

async function listen(server: Server): Promise<number> {
  // Port 0 lets the system pick a free port, which can be read only once the server is listening.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return (server.address() as AddressInfo).port;
}

export interface Servers {
  port: number;
  /** The number of requests to each path of the back ends. */
  requests: Map<string, number>;
  /** The client's certificate, sealed with the password. */
  client: string;
  close(): void;
}

/** Starts two small back ends over TLS, one of them only for clients with a certificate, and the phones. */
export async function openServers(): Promise<Servers> {
  const [authority] = await Promise.all([openAuthority(), buildPage()]);
  const requests = new Map<string, number>();
  const tls = { key: authority.serverKey, cert: authority.serverCertificate, ca: authority.certificate };

  // A client without a certificate from this authority is turned away during the handshake, so the
  // handler does not run and the count does not rise.
  const secured = createServer({ ...tls, requestCert: true, rejectUnauthorized: true }, (request, response) => {
    const path = request.url ?? '';
    requests.set(path, (requests.get(path) ?? 0) + 1);
    // Counting comes first, so a request that is cut or left without an answer is counted too.
    // Other paths get the name in the client's certificate.
    if (path === '/cut') request.socket.destroy();
    else if (path !== '/slow') response.end((request.socket as TLSSocket).getPeerCertificate().subject.CN);
  });
  const live = new LiveServer(secured);
  live.on('connection', (socket) => {
    const peer = (socket.request.socket as TLSSocket).getPeerCertificate();
    socket.emit('welcome', peer.subject.CN);
  });

  const open = createServer(tls, (request, response) => {
    if (request.url === '/connexion') {
      const headers = { Location: `${addresses.public}/portail`, 'Set-Cookie': 'session=7; Path=/; Secure; HttpOnly' };
      response.writeHead(302, headers).end();
      return;
    }
    const session = /session=(\d+)/.exec(request.headers.cookie ?? '')?.[1];
    // `DENY` forbids a browser to show the page in a frame, so the frame test can succeed only if
    // the phone keeps this header from taking effect.
    response.writeHead(200, { 'Content-Type': 'text/html', 'X-Frame-Options': 'DENY' });
    response.end(`<script>parent.postMessage('session ${session}', '*')</script>`);
  });

  const addresses = {
    secured: `https://securise.region.localhost:${await listen(secured)}`,
    public: `https://public.region.localhost:${await listen(open)}`,
  };
  const phones: ChildProcess = spawn(
    process.execPath,
    ['--import', 'tsx', join(ROOT, 'demo/phone/main.ts'), '--port', '0', '--app', FOLDER],
    {
      cwd: ROOT,
      env: { ...process.env, REGION: JSON.stringify({ hosts: addresses, authority: authority.certificate }) },
      stdio: ['ignore', 'pipe', 'inherit'],
    },
  );
  // Settles with the first line or with an early exit, whichever comes first. Once the line is
  // there, the exit caused by `close` rejects nothing, as a promise settles once.
  const line = await new Promise<string>((resolve, reject) => {
    phones.once('exit', (code) => reject(new Error(`The phones ended with ${code}`)));
    if (phones.stdout) createInterface({ input: phones.stdout }).once('line', resolve);
  });

  return {
    port: (JSON.parse(line) as { port: number }).port,
    requests,
    client: authority.client,
    close() {
      phones.kill();
      void live.close();
      // Closing a server lets its open connections go on, and a request to `/slow` would hold one
      // for good, so they are broken off.
      secured.closeAllConnections();
      open.close();
      open.closeAllConnections();
    },
  };
}
