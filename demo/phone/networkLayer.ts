import type { ClientRequest, IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http';
import { request as plainRequest } from 'node:http';
import { Agent, request as secureRequest } from 'node:https';
import type { LookupFunction } from 'node:net';
import type { Duplex } from 'node:stream';
import { createSecureContext, type SecureContextOptions } from 'node:tls';

import type { Translation } from './headers';

/** All demonstration servers are on this machine, whatever its resolver says of their names. */
const lookup: LookupFunction = (_host, options, callback) =>
  options.all ? callback(null, [{ address: '127.0.0.1', family: 4 }]) : callback(null, '127.0.0.1', 4);

export interface Journey {
  address: URL;
  translation: Translation;
  /** Whether to present the client certificate: only the app's own requests do, web views don't. */
  hasCertificate: boolean;
  /** Inserted before the text of a page. */
  insertion?: string;
}

/** A phone's network layer: it presents the installed client certificate on every connection. */
export class NetworkLayer {
  private isOpen = true;
  private readonly bare: Agent;
  private agent: Agent;
  /** Connections of pages with a request under way. */
  private readonly busy = new Set<Duplex>();

  constructor(
    private readonly authority: string,
    private readonly origins: string[],
  ) {
    this.bare = this.newAgent({});
    this.agent = this.bare;
  }

  private newAgent(certificate: SecureContextOptions): Agent {
    // The archive is opened here to check its password: a reused TLS session wouldn't notice a wrong one.
    const secureContext = createSecureContext({ ca: this.authority, ...certificate });
    return new Agent({ keepAlive: true, lookup, secureContext } as ConstructorParameters<typeof Agent>[0]);
  }

  // Requests under way keep the certificate with which they began: the old agent finishes them.

  installCertificate(data: string, password: string): void {
    this.agent = this.newAgent({ pfx: Buffer.from(data, 'base64'), passphrase: password });
  }

  removeCertificate(): void {
    this.agent = this.bare;
  }

  get isConnected(): boolean {
    return this.isOpen;
  }

  /** Cuts the network with everything on it, or restores it. */
  setConnected(isConnected: boolean): void {
    this.isOpen = isConnected;
    if (!isConnected) this.busy.forEach((connection) => connection.destroy());
  }

  /** Sends a request to a back end. A failure looks to the page like a server that can't be reached. */
  private send(
    journey: Journey,
    incoming: IncomingMessage,
    page: Duplex,
    extra: OutgoingHttpHeaders = {},
  ): ClientRequest | undefined {
    const { address, translation, hasCertificate } = journey;
    if (!this.isOpen || !this.origins.includes(address.origin)) {
      page.destroy();
      return undefined;
    }
    this.busy.add(page);
    page.once('close', () => this.busy.delete(page));

    const headers: OutgoingHttpHeaders = { ...translation.request(incoming.headers), host: address.host, ...extra };
    const isSecure = address.protocol === 'https:';
    const way = isSecure ? { agent: hasCertificate ? this.agent : this.bare } : { lookup };
    const request = (isSecure ? secureRequest : plainRequest)(address.href, {
      method: incoming.method,
      headers,
      ...way,
    });
    request.on('error', () => page.destroy());
    return request;
  }

  /** Forwards a request of the page to a back end, and returns its answer. */
  forward(journey: Journey, incoming: IncomingMessage, outgoing: ServerResponse): void {
    const request = this.send(journey, incoming, incoming.socket);
    if (!request) return;
    request.on('response', (answer) => {
      const headers = journey.translation.answer(answer.headers, journey.address);
      const isPage = journey.insertion && answer.headers['content-type']?.includes('text/html');
      if (isPage) delete headers['content-length'];
      outgoing.writeHead(answer.statusCode ?? 502, headers);
      if (isPage) outgoing.write(journey.insertion);
      answer.pipe(outgoing);
      answer.on('error', () => outgoing.destroy());
    });
    outgoing.on('close', () => {
      if (!outgoing.writableFinished) request.destroy();
    });
    incoming.pipe(request);
  }

  /** Forwards a live connection: once the back end accepts it, both sides are joined. */
  upgrade(journey: Journey, incoming: IncomingMessage, page: Duplex, head: Buffer): void {
    page.on('error', () => page.destroy());
    const request = this.send(journey, incoming, page, { connection: 'Upgrade', upgrade: incoming.headers.upgrade });
    if (!request) return;
    request.on('upgrade', (answer, server: Duplex, first: Buffer) => {
      const lines = answer.rawHeaders.flatMap((name, index, all) => (index % 2 ? [] : [`${name}: ${all[index + 1]}`]));
      page.write(['HTTP/1.1 101 Switching Protocols', ...lines, '', ''].join('\r\n'));
      page.write(first);
      server.write(head);
      server.on('error', () => page.destroy());
      server.on('close', () => page.destroy());
      page.on('close', () => server.destroy());
      server.pipe(page).pipe(server);
    });
    request.on('response', (answer) => {
      answer.resume();
      page.end(`HTTP/1.1 ${answer.statusCode} ${answer.statusMessage}\r\nConnection: close\r\n\r\n`);
    });
    request.end();
  }
}
