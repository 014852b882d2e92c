import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { join } from 'node:path';
import { parseArgs } from 'node:util';

import { sendFile } from './files';
import { appPage, EDITIONS, startPage } from './pages';
import { Phone } from './Phone';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8088' },
    app: { type: 'string', default: join(__dirname, '../../dist') },
    // What the region said when it started.
    region: { type: 'string' },
  },
});

interface Region {
  hosts: Record<string, string>;
  authority: string;
}

const region = JSON.parse(values.region ?? process.env.REGION ?? '{}') as Region;
const phones = new Map<string, Phone>();

function phoneOf(name: string): Phone {
  const known = phones.get(name);
  if (known) return known;
  const phone = new Phone(region.authority, Object.values(region.hosts));
  phones.set(name, phone);
  return phone;
}

function install(url: URL, response: ServerResponse): void {
  const edition = url.searchParams.get('edition') ?? '';
  const environment = url.searchParams.get('environnement') ?? 'INT';
  const isKnown = EDITIONS.includes(edition) && /^[A-Z]+$/.test(environment);
  const cookie = isKnown ? { 'Set-Cookie': `build=${edition}.${environment}; Path=/; SameSite=Strict` } : {};
  response.writeHead(302, { Location: '/', ...cookie }).end();
}

function openApp(name: string, request: IncomingMessage, response: ServerResponse): void {
  const [, edition, environment] = /build=([A-Z]+)\.([A-Z]+)/.exec(request.headers.cookie ?? '') ?? [];
  if (!edition) {
    response.writeHead(302, { Location: `http://localhost:${port()}/` }).end();
    return;
  }
  phoneOf(name).restart();
  response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(appPage(values.app, { edition, environment, hosts: region.hosts }));
}

async function serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const host = (request.headers.host ?? '').replace(/:\d+$/, '');
  const url = new URL(request.url ?? '/', 'http://localhost');
  const name = /^(telephone-\d+)\.localhost$/.exec(host)?.[1];

  if (!name) {
    if (host !== 'localhost' && host !== '127.0.0.1') response.writeHead(403).end();
    else response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end(startPage(port()));
    return;
  }
  const [, scheme, rest] = /^\/~\/(https?)\/(.*)$/.exec(request.url ?? '') ?? [];
  if (scheme) return phoneOf(name).road.forward(`${scheme}://${rest}`, request, response);
  if (url.pathname.startsWith('/~phone/')) return phoneOf(name).serve(url.pathname.slice(8), request, response);
  if (url.pathname === '/installer') return install(url, response);
  // Any other path is the link that launched the app.
  if (!sendFile(values.app, url.pathname, response)) openApp(name, request, response);
}

const server = createServer((request, response) => {
  serve(request, response).catch((error: unknown) => {
    console.error(error);
    response.destroy();
  });
});

const port = () => (server.address() as { port: number }).port;

server.listen(Number(values.port), '127.0.0.1', () => {
  // Whoever started the phones reads this line.
  console.log(JSON.stringify({ port: port() }));
});
