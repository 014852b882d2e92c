import type { IncomingMessage, ServerResponse } from 'node:http';

import { readGiven } from '../region/readGiven';
import { type Phone, Refused } from './Phone';

/**
 * Whether a page of another origin asks. Programs send neither header; what a person types into the address bar
 * comes from nowhere.
 */
export function comesFromElsewhere({ headers }: IncomingMessage): boolean {
  const site = headers['sec-fetch-site'] ?? 'none';
  const isOwnOrigin = headers.origin === undefined || headers.origin === `http://${headers.host}`;
  return !isOwnOrigin || (site !== 'same-origin' && site !== 'none');
}

/** Asks a service of the phone, for its own app or for the world outside. */
export async function askPhone(phone: Phone, service: string, request: IncomingMessage, response: ServerResponse) {
  if (request.method !== 'POST') {
    response.writeHead(405, { Allow: 'POST' }).end();
    return;
  }
  try {
    const answer = phone.ask(service, await readGiven(request));
    // A button of the start page leads back to it.
    if (request.headers.accept?.includes('text/html')) response.writeHead(303, { Location: '/' }).end();
    else response.writeHead(200, { 'Content-Type': 'application/json' }).end(JSON.stringify(answer));
  } catch (error) {
    if (!(error instanceof Refused || error instanceof SyntaxError)) throw error;
    response.writeHead(400, { 'Content-Type': 'text/plain; charset=utf-8' }).end(error.message);
  }
}
