/*
 * Takes HTTP requests for the region and writes one reply to each, or cuts the connection when a
 * fault asks for it. The handler takes a fault for the path, then `reply` finds the base address
 * and the answer, and gathers what the answer needs. Whatever is thrown on that way reaches
 * `explain`, which makes a reply of it for `send`.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';

import type { AnswerTable } from './answerTable';
import { Refusal, type RegionRequest, type Reply } from './answers/types';
import { type Base, findBase } from './bases';
import { answerOtherwise } from './otherAnswers';
import type { Region } from './region';

async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  const bytes = Buffer.concat(chunks);
  const type = request.headers['content-type'] ?? '';
  // Tested before the type, so an empty body declared as JSON gives undefined and not a 400.
  if (bytes.length === 0) return undefined;
  // A field sent twice keeps its last value.
  if (type.includes('urlencoded')) return Object.fromEntries(new URLSearchParams(bytes.toString('utf8')));
  if (!type.includes('application/json')) return bytes;
  try {
    return JSON.parse(bytes.toString('utf8'));
  } catch {
    throw new Refusal(400, { Message: 'Le corps de la requête est illisible.' });
  }
}

/**
 * Headers of the reply come last, so they replace the defaults: a string body goes out as plain
 * text unless the reply names another type.
 */
function send(response: ServerResponse, { status = 200, headers, body }: Reply): void {
  response.writeHead(status, { 'Content-Type': 'text/plain; charset=utf-8', 'Cache-Control': 'no-store', ...headers });
  response.end(status === 204 ? undefined : body);
}

/**
 * A `Refusal` is an intended answer and keeps its status; other errors are logged, and the caller
 * learns no more than a 500.
 */
function explain(request: IncomingMessage, path: string, error: unknown): Reply {
  if (!(error instanceof Refusal)) {
    console.error(request.method, path, error);
    return { status: 500, body: 'The region failed.' };
  }
  if (typeof error.body === 'string') return { status: error.status, body: error.body };
  const headers = { 'Content-Type': 'application/json; charset=utf-8' };
  return { status: error.status, headers, body: JSON.stringify(error.body) };
}

const wait = (delay: number) => new Promise((resolve) => setTimeout(resolve, delay));

/** Handles the requests to one server, with the answers for its base addresses. */
export function createRouter(region: Region, bases: Base[], answers: AnswerTable) {
  async function reply(request: IncomingMessage, url: URL): Promise<Reply> {
    const { host = '' } = request.headers;
    const base = findBase(bases, host, url.pathname);
    const found = base && answers.find(base, request.method ?? '');
    if (!found) return { status: 404, body: `Nothing answers ${request.method} ${host}${url.pathname}` };
    // Path parameters are spread last and win: with `?id=1` and an `id` of 2 in the path, the
    // answer gets 2.
    const asked: RegionRequest = {
      region,
      edition: base.edition,
      parameters: { ...Object.fromEntries(url.searchParams), ...found.parameters },
      query: url.searchParams,
      headers: request.headers,
      body: await readBody(request),
      // A getter, so the certificate is checked when an answer reads `person`, and answers that
      // never read it work without one. A professional of another edition is refused like an
      // unknown one.
      get person() {
        const person = region.people.findPeer(request);
        if (person?.edition !== base.edition) throw new Refusal(403, { Message: 'Certificat inconnu.' });
        return person;
      },
    };
    return region.hasOtherAnswers ? answerOtherwise(found.answer, asked) : found.answer.reply(asked);
  }

  return async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    // The URL of a request is just a path, so this fixed host makes it parseable; `reply` takes
    // the real host from the headers.
    const address = `https://region.localhost${request.url}`;
    if (!URL.canParse(address)) return send(response, { status: 400 });
    const url = new URL(address);
    const answerIt = () => reply(request, url).catch((error: unknown) => explain(request, url.pathname, error));
    const fault = region.faults.take(url.pathname);
    // With `late` the answer runs before the delay, so its changes to the state stay even if the
    // connection is then cut. Without it, a cut or a replaced reply means that the answer never
    // runs.
    const early = fault?.late ? await answerIt() : undefined;
    if (fault?.delay) await wait(fault.delay);
    if (fault?.cut) request.socket.destroy();
    else if (fault?.status || fault?.body !== undefined) send(response, { status: fault.status, body: fault.body });
    else send(response, early ?? (await answerIt()));
  };
}
