import type { IncomingMessage, ServerResponse } from 'node:http';
import type { TLSSocket } from 'node:tls';

import type { Answer, Reply } from './answers/types';
import { Refusal } from './answers/types';
import type { Base } from './bases';
import type { Faults } from './faults';

async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  const bytes = Buffer.concat(chunks);
  if (bytes.length === 0) return undefined;
  return request.headers['content-type']?.includes('application/json') ? JSON.parse(bytes.toString('utf8')) : bytes;
}

function send(response: ServerResponse, { status = 200, headers, body }: Reply): void {
  const isRaw = typeof body === 'string' || Buffer.isBuffer(body);
  const type = isRaw ? 'text/plain; charset=utf-8' : 'application/json; charset=utf-8';
  response.writeHead(status, { 'Content-Type': type, 'Cache-Control': 'no-store', ...headers });
  response.end(body === undefined || status === 204 ? undefined : isRaw ? body : JSON.stringify(body));
}

/** Values of the pattern's braces, or nothing when the path is another one. Servers don't mind the case of letters. */
function matchPath(pattern: string, path: string): Record<string, string> | undefined {
  const expected = pattern.split('/');
  const given = path.split('/');
  if (expected.length !== given.length) return undefined;
  const parameters: Record<string, string> = {};
  for (const [index, part] of expected.entries()) {
    if (part.startsWith('{')) parameters[part.slice(1, -1)] = decodeURIComponent(given[index]);
    else if (part.toLowerCase() !== given[index].toLowerCase()) return undefined;
  }
  return parameters;
}

const wait = (delay: number) => new Promise((resolve) => setTimeout(resolve, delay));

/** Handles the requests of one listener with the answers of the base addresses that it serves. */
export function createRouter(bases: Base[], answers: Answer[], faults: Faults) {
  async function reply(request: IncomingMessage, url: URL): Promise<Reply> {
    const path = url.pathname.replace(/\/{2,}/g, '/');
    for (const base of bases) {
      if (!path.toLowerCase().startsWith(base.path.toLowerCase())) continue;
      const rest = `/${path.slice(base.path.length).replace(/^\//, '')}`;
      for (const entry of answers) {
        const parameters =
          entry.base === base.kind && entry.verb === request.method ? matchPath(entry.path, rest) : undefined;
        if (!parameters) continue;
        const peer = (request.socket as TLSSocket).getPeerCertificate();
        return entry.reply({
          edition: base.edition,
          parameters: { ...Object.fromEntries(url.searchParams), ...parameters },
          query: url.searchParams,
          headers: request.headers,
          body: await readBody(request),
          idTechPs: peer?.subject?.CN ? String(peer.subject.CN) : null,
        });
      }
    }
    return { status: 404, body: `Nothing answers ${request.method} ${path}` };
  }

  return (request: IncomingMessage, response: ServerResponse): void => {
    const url = new URL(request.url ?? '/', 'https://region.localhost');
    const fault = faults.take(url.pathname);
    const answerIt = async () => {
      if (fault?.delay) await wait(fault.delay);
      if (fault?.cut) return request.socket.destroy();
      if (fault?.status || fault?.body !== undefined) return send(response, { status: fault.status, body: fault.body });
      return send(response, await reply(request, url));
    };
    answerIt().catch((error: unknown) => {
      if (error instanceof Refusal) return send(response, { status: error.status, body: error.body });
      console.error(request.method, url.pathname, error);
      return send(response, { status: 500, body: 'The region failed.' });
    });
  };
}
