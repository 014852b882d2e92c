import type { IncomingMessage, ServerResponse } from 'node:http';

import { readGiven } from '../region/readGiven';
import { type Phone, Refused } from './Phone';

/**
 * Whether a page of another origin sends the request. Programs send neither of these headers, and an address typed
 * by a person has no origin.
 */
export function comesFromElsewhere({ headers }: IncomingMessage): boolean {
  const site = headers['sec-fetch-site'] ?? 'none';
  const isOwnOrigin = headers.origin === undefined || headers.origin === `http://${headers.host}`;
  return !isOwnOrigin || (site !== 'same-origin' && site !== 'none');
}

/** Calls a service of a phone, for its own app or from outside. */
export async function askPhone(phone: Phone, service: string, request: IncomingMessage, response: ServerResponse) {
  if (request.method !== 'POST') {
    response.writeHead(405, { Allow: 'POST' }).end();
    return;
  }
  try {
    const answer = phone.ask(service, await readGiven(request));
    // After a press on a button of the start page, the browser goes back to it.
    if (request.headers.accept?.includes('text/html')) response.writeHead(303, { Location: '/' }).end();
    else response.writeHead(200, { 'Content-Type': 'application/json' }).end(JSON.stringify(answer));
  } catch (error) {
    if (!(error instanceof Refused || error instanceof SyntaxError)) throw error;
    response.writeHead(400, { 'Content-Type': 'text/plain; charset=utf-8' }).end(error.message);
  }
}
