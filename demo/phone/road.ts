import type { ClientRequest, IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http';
import { request as plainRequest } from 'node:http';
import { Agent, request as secureRequest } from 'node:https';
import type { LookupFunction } from 'node:net';
import type { Duplex } from 'node:stream';
import { createSecureContext, type SecureContextOptions } from 'node:tls';

import type { Translation } from './headers';

/** Every demonstration host is this machine, whatever its resolver thinks of the names. */
const lookup: LookupFunction = (_host, options, callback) =>
  options.all ? callback(null, [{ address: '127.0.0.1', family: 4 }]) : callback(null, '127.0.0.1', 4);

export interface Journey {
  address: URL;
  translation: Translation;
  /** Web views present no client certificate: only the app's own calls do. */
  hasCertificate: boolean;
  /** Stands before the text of a page. */
  insertion?: string;
}

/** The network layer of one phone: it presents the installed client certificate on every connection. */
export class Road {
  private isOpen = true;
  private readonly bare: Agent;
  private agent: Agent;
  /** Connections of pages with something on its way. */
  private readonly busy = new Set<Duplex>();

  constructor(
    private readonly authority: string,
    private readonly origins: string[],
  ) {
    this.bare = this.newAgent({});
    this.agent = this.bare;
  }

  private newAgent(certificate: SecureContextOptions): Agent {
    // Opening the archive here is what refuses a wrong password: a kept session would let it pass.
    const secureContext = createSecureContext({ ca: this.authority, ...certificate });
    return new Agent({ keepAlive: true, lookup, secureContext } as ConstructorParameters<typeof Agent>[0]);
  }

  // What is already on its way arrives with the certificate that it left with: the agent before is left to finish.

  installCertificate(data: string, password: string): void {
    this.agent = this.newAgent({ pfx: Buffer.from(data, 'base64'), passphrase: password });
  }

  removeCertificate(): void {
    this.agent = this.bare;
  }

  get isConnected(): boolean {
    return this.isOpen;
  }

  /** Cuts the road to the region, with everything on it, or opens it again. */
  setConnected(isConnected: boolean): void {
    this.isOpen = isConnected;
    if (!isConnected) this.busy.forEach((connection) => connection.destroy());
  }

  /** Starts the way to a back end; to the page, a failure looks like a server that can't be reached. */
  private leave(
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

  /** Carries a request of the page to a back end, and its answer back. */
  forward(journey: Journey, incoming: IncomingMessage, outgoing: ServerResponse): void {
    const request = this.leave(journey, incoming, incoming.socket);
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

  /** Carries a live connection: both halves are joined once the back end agrees. */
  upgrade(journey: Journey, incoming: IncomingMessage, page: Duplex, head: Buffer): void {
    page.on('error', () => page.destroy());
    const request = this.leave(journey, incoming, page, { connection: 'Upgrade', upgrade: incoming.headers.upgrade });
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
