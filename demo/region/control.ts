import type { IncomingMessage, ServerResponse } from 'node:http';

import { controlPage } from './controlPage';
import type { Fault } from './faults';
import { type Given, readGiven } from './readGiven';
import type { Region } from './region';
import { SECTIONS } from './sections/sections';

const ACTIONS = new Map(Object.values(SECTIONS).flatMap(({ actions = {} }) => Object.entries(actions)));

const isFault = (given: Given): given is Given & Fault => typeof given.path === 'string';

/** Whether a request comes from this machine, and not from a web page of another origin. */
function isLocal({ method, headers }: IncomingMessage): boolean {
  const isOwnName = /^(127\.0\.0\.1|localhost)(:\d+)?$/.test(headers.host ?? '');
  const isOwnOrigin = headers.origin === undefined || headers.origin === `http://${headers.host}`;
  const isOwnPage = ['none', 'same-origin'].includes(String(headers['sec-fetch-site'] ?? 'none'));
  // A link to this page is allowed: the page that holds the link can't read what opens.
  const isLink = method === 'GET' && headers['sec-fetch-dest'] === 'document';
  return isOwnName && isOwnOrigin && (isOwnPage || isLink);
}

/**
 * The region's own page and services, for testers and tests: they show what was sent, send
 * notifications and disturb answers.
 */
export function createControl(region: Region) {
  const { outbox, faults } = region;

  /** The sent messages, the newest first; only those of one person if the query names a login. */
  const listSent = (login: string | null) => outbox.envois.filter((envoi) => !login || envoi.login === login);

  function watch(response: ServerResponse): void {
    response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' }).flushHeaders();
    response.on(
      'close',
      outbox.listen(() => response.write('data: sent\n\n')),
    );
  }

  async function act(path: string, request: IncomingMessage): Promise<object> {
    const action = ACTIONS.get(path);
    if (request.method === 'DELETE') faults.clear();
    else if (action) return (await action(region, await readGiven(request))) ?? {};
    else {
      const fault = await readGiven(request);
      if (!isFault(fault)) throw new SyntaxError('A fault names the path that it meets.');
      faults.add(fault);
    }
    return {};
  }

  async function serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
    const json = { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' };
    if (!isLocal(request)) response.writeHead(403).end();
    else if (request.method !== 'GET') {
      const result = await act(pathname, request);
      // After a form of the page was sent, the browser goes back to it.
      if (request.headers.accept?.includes('text/html')) response.writeHead(303, { Location: '/' }).end();
      else response.writeHead(200, json).end(JSON.stringify(result));
    } else if (pathname === '/envois')
      response.writeHead(200, json).end(JSON.stringify(listSent(searchParams.get('login'))));
    else if (pathname === '/changements') watch(response);
    else if (pathname === '/') {
      response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end(controlPage(region));
    } else response.writeHead(404).end();
  }

  return (request: IncomingMessage, response: ServerResponse): void => {
    serve(request, response).catch((error: unknown) => {
      console.error(error);
      response.writeHead(400).end();
    });
  };
}
