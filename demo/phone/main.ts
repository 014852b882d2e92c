import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { join, resolve } from 'node:path';
import { parseArgs } from 'node:util';

import { editionOrigin } from '@/core/config/environments/hosts';
import { appPage, FRAME_PATH, framePage } from './appPage';
import { sendFile } from './files';
import { firstPage, TELECONSULTATION_PATH } from './firstPage';
import { readCall, readPage } from './journeys';
import { EDITIONS, OWNERS } from './offers';
import { Phone } from './Phone';
import { askPhone, comesFromElsewhere } from './requests';
import type { Journey } from './networkLayer';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8088' },
    app: { type: 'string', default: join(__dirname, '../../dist') },
    // The line that the region printed when it started.
    region: { type: 'string' },
  },
});

interface Region {
  hosts: Record<string, string>;
  authority: string;
  /** The address of the region's own page. */
  control: string;
}

const folder = resolve(values.app);
const region = JSON.parse(values.region ?? process.env.REGION ?? '{}') as Region;
/** Each edition has its own host names for the same servers. */
const origins = Object.values(region.hosts).flatMap((origin) => [
  origin,
  ...EDITIONS.map((edition) => editionOrigin(origin, edition)),
]);
const phones = new Map<string, Phone>();
const watchers = new Set<ServerResponse>();
const HTML = { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' };

function phoneOf(name: string): Phone {
  const known = phones.get(name);
  if (known) return known;
  const address = () => `http://127.0.0.1:${port()}/${name}/push`;
  const tellWatchers = () => watchers.forEach((watcher) => watcher.write('data: changed\n\n'));
  const phone = new Phone(region.authority, origins, address, tellWatchers);
  phones.set(name, phone);
  return phone;
}

function refuse(response: ServerResponse, status: number): void {
  response.writeHead(status).end();
}

function install(query: URLSearchParams, response: ServerResponse): void {
  const edition = query.get('edition') ?? '';
  const environment = query.get('environnement') ?? 'INT';
  const isKnown = EDITIONS.some((known) => known === edition) && /^[A-Z]+$/.test(environment);
  const cookie = isKnown ? { 'Set-Cookie': `build=${edition}.${environment}; Path=/; SameSite=Lax` } : {};
  response.writeHead(302, { Location: query.has('teleconsultation') ? TELECONSULTATION_PATH : '/', ...cookie }).end();
}

function readBuild({ headers }: IncomingMessage) {
  const [, edition, environment] = /build=([A-Z]+)\.([A-Z]+)/.exec(headers.cookie ?? '') ?? [];
  return { edition, environment };
}

function openFrame(name: string, request: IncomingMessage, response: ServerResponse): void {
  const { edition } = readBuild(request);
  const owner = OWNERS.find((each) => `telephone-${each.number}` === name && each.edition === edition);
  response.writeHead(200, HTML).end(framePage(owner, `http://localhost:${port()}/`, region.control));
}

function openApp(phone: Phone, request: IncomingMessage, response: ServerResponse): void {
  const { edition, environment } = readBuild(request);
  if (!edition) {
    response.writeHead(302, { Location: `http://localhost:${port()}/` }).end();
    return;
  }
  phone.restart();
  response.writeHead(200, HTML).end(appPage(folder, { edition, environment, hosts: region.hosts }));
}

/**
 * Answers requests from outside: with the start page for people, and with the phones' services for tests and servers.
 */
async function serveWorld(path: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const token = new URL(request.url ?? '', 'http://localhost').search.slice(1);
  const [, name, service] = /^\/(telephone-\d+)\/(\w+)$/.exec(path) ?? [];
  if (name) {
    if (comesFromElsewhere(request)) return refuse(response, 403);
    if (token && !phoneOf(name).isToken(token)) return refuse(response, 410);
    return askPhone(phoneOf(name), service, request, response);
  }
  if (path === '/changes') {
    response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' }).flushHeaders();
    watchers.add(response);
    response.on('close', () => watchers.delete(response));
    return;
  }
  if (path !== '/') return refuse(response, 404);
  response.writeHead(200, HTML).end(firstPage({ port: port(), region: region.control, phoneOf }));
}

interface Place {
  /** Missing when the request isn't for a phone. */
  phone?: string;
  frame?: string;
  isWorld: boolean;
}

function readPlace(request: IncomingMessage): Place {
  const host = (request.headers.host ?? '').replace(/:\d+$/, '');
  const [, frame, phone] = /^(?:(.+\.\d+)\.)?(telephone-\d+)\.localhost$/.exec(host) ?? [];
  return { phone, frame, isWorld: host === 'localhost' || host === '127.0.0.1' };
}

/** Finds the back end for which a request is meant. Requests from other sites' pages are ignored. */
function readJourney({ phone, frame }: Place, request: IncomingMessage): Journey | undefined {
  const path = request.url ?? '/';
  if (!frame) return comesFromElsewhere(request) ? undefined : readCall(path);
  // The app and the pages that it shows may link to each other, because they belong to the same phone.
  if (request.headers['sec-fetch-site'] === 'cross-site') return undefined;
  return readPage({
    server: frame,
    phoneHost: `${phone}.localhost:${port()}`,
    path,
    cookieMark: `${phoneOf(phone ?? '').cookieAge}.`,
    isFramed: request.headers['sec-fetch-dest'] === 'iframe',
  });
}

async function serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const place = readPlace(request);
  const [path, query] = (request.url ?? '/').split('?', 2);
  if (place.isWorld) return serveWorld(path, request, response);
  if (!place.phone) return refuse(response, 403);

  const phone = phoneOf(place.phone);
  if (place.frame || path.startsWith('/~/')) {
    const journey = readJourney(place, request);
    return journey ? phone.network.forward(journey, request, response) : refuse(response, 403);
  }
  if (path.startsWith('/~phone/')) {
    if (comesFromElsewhere(request)) return refuse(response, 403);
    const service = path.slice('/~phone/'.length);
    return service === 'events' ? phone.listen(response) : askPhone(phone, service, request, response);
  }
  if (path === '/installer') return install(new URLSearchParams(query), response);
  if (path === FRAME_PATH) return openFrame(place.phone, request, response);
  if (sendFile(folder, path, response)) return;
  // Any other address opens the app as a link that started it, but only if a page is asked for, not a picture.
  if (request.headers.accept?.includes('text/html')) openApp(phone, request, response);
  else refuse(response, 404);
}

const server = createServer((request, response) => {
  // A browser repeats a request by itself when a kept connection breaks: a message would be sent twice.
  response.setHeader('Connection', 'close');
  serve(request, response).catch((error: unknown) => {
    console.error(error);
    response.destroy();
  });
});

server.on('upgrade', (request: IncomingMessage, socket, head) => {
  const place = readPlace(request);
  const journey = place.phone ? readJourney(place, request) : undefined;
  if (place.phone && journey) phoneOf(place.phone).network.upgrade(journey, request, socket, head);
  else socket.destroy();
});

const port = () => (server.address() as { port: number }).port;

server.listen(Number(values.port), '127.0.0.1', () => {
  // The program that started the phones reads this line.
  console.log(JSON.stringify({ port: port() }));
});
