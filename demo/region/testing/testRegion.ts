import { mkdtempSync, rmSync } from 'node:fs';
import { type IncomingHttpHeaders, request as plainRequest } from 'node:http';
import { Agent, request as secureRequest } from 'node:https';
import type { LookupFunction } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import type { EditionCode } from '@/core/config/types';
import { type BaseKind, publicBases, securedBases } from '../bases';
import type { Region } from '../region';
import type { Sizes } from '../seed/seed';
import { startRegion } from '../servers';

export interface CallOptions {
  method?: string;
  /** A form is sent as one, bytes unchanged, everything else as JSON. */
  body?: unknown;
  headers?: Record<string, string>;
  /** A client certificate and its password. */
  pfx?: readonly [data: string, passphrase: string];
}

export interface Called {
  status?: number;
  headers: IncomingHttpHeaders;
  text: string;
  json: <T = Record<string, unknown>>() => T;
}

/**
 * Node asks either for one address or, with options.all, for a list, and the callback has a
 * different shape for each. The name in the URL stays in the Host header and in the TLS check.
 */
const lookup: LookupFunction = (_host, options, done) =>
  options.all ? done(null, [{ address: '127.0.0.1', family: 4 }]) : done(null, '127.0.0.1', 4);

/**
 * One value for the whole module: opening a second region replaces it, and later secure calls then
 * check servers against the second authority.
 */
let authority = '';

/**
 * The certificate travels as base64 text and is decoded here. Without one, the spread adds nothing
 * and the connection offers no client certificate.
 */
export function secureOptions(pfx: CallOptions['pfx']) {
  return { ca: authority, ...(pfx && { pfx: Buffer.from(pfx[0], 'base64'), passphrase: pfx[1] }) };
}

/** Sends a request to a server of the region, on a connection of its own. */
export function call(address: string, { method = 'GET', body, headers, pfx }: CallOptions = {}): Promise<Called> {
  const isForm = body instanceof URLSearchParams;
  const type = isForm ? 'application/x-www-form-urlencoded' : 'application/json';
  // The caller's headers come last, so a Content-Type given there replaces the derived one.
  const options = { method, lookup, headers: { 'Content-Type': type, ...headers } };
  return new Promise((resolve, reject) => {
    const sent = address.startsWith('https:')
      ? secureRequest(address, { ...options, agent: new Agent(secureOptions(pfx)) })
      : plainRequest(address, options);
    sent.on('error', reject);
    sent.on('response', (answer) => {
      const chunks: Buffer[] = [];
      answer.on('data', (chunk: Buffer) => chunks.push(chunk));
      answer.on('end', () => {
        const text = Buffer.concat(chunks).toString('utf8');
        // Any status resolves, even 403 or 500; a connection error rejects. Parsing waits until
        // json() is called, so an answer that isn't JSON can still be read as text.
        resolve({ status: answer.statusCode, headers: answer.headers, text, json: () => JSON.parse(text) });
      });
    });
    // A plain string is not raw: 'a' is sent as the JSON text "a", with its quotes.
    const isRaw = body === undefined || Buffer.isBuffer(body);
    sent.end(isRaw ? body : isForm ? body.toString() : JSON.stringify(body));
  });
}

export interface TestRegion extends Region {
  address: { hosts: Region['hosts']; control: string };
  /** The base address of a back end, as the edition's app uses it. */
  base(edition: EditionCode, kind: BaseKind): string;
  /** A certificate for this professional, with its password. */
  certificateOf(idTechPs: string): NonNullable<CallOptions['pfx']>;
  close(): Promise<void>;
}

/** Starts a region on free ports, with a certificate authority of its own. */
export async function openTestRegion(sizes?: Partial<Sizes>): Promise<TestRegion> {
  const folder = mkdtempSync(join(tmpdir(), 'region-'));
  // Port 0 lets the system choose, so the real ports are known only from the address that comes
  // back.
  const { region, address, close } = await startRegion({ secured: 0, public: 0, control: 0, folder, sizes });
  authority = address.authority;
  const find = (bases: ReturnType<typeof securedBases>, edition: EditionCode, kind: BaseKind) =>
    bases.find((each) => each.edition === edition && each.kind === kind);
  return {
    ...region,
    address,
    base(edition, kind) {
      const secured = find(securedBases(), edition, kind);
      const { port } = new URL(secured ? address.hosts.secured : address.hosts.public);
      // The secured list decides first, for the port as well as for the host. The public list is
      // searched when it has no such entry.
      const { host, path } = secured ?? find(publicBases(), edition, kind) ?? { host: '', path: '' };
      return `https://${host}:${port}${path}`;
    },
    // The same word goes to issueClient and back to the caller as the passphrase, so both must
    // change together.
    certificateOf: (idTechPs) => [region.authority.issueClient(idTechPs, 'test'), 'test'],
    async close() {
      // The servers stop before their folder is deleted. If stopping fails, the folder stays.
      await close();
      rmSync(folder, { recursive: true });
    },
  };
}
