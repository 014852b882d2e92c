import type { IncomingMessage, ServerResponse } from 'node:http';
import { request as plainRequest } from 'node:http';
import { Agent, request as secureRequest } from 'node:https';
import type { LookupFunction } from 'node:net';
import { createSecureContext, type SecureContextOptions } from 'node:tls';

/** Every demonstration host is this machine, whatever its resolver thinks of the names. */
const lookup: LookupFunction = (_host, options, callback) =>
  options.all ? callback(null, [{ address: '127.0.0.1', family: 4 }]) : callback(null, '127.0.0.1', 4);

/** The network layer of one phone: it presents the installed client certificate on every connection. */
export class Road {
  isOpen = true;
  private agent: Agent;

  constructor(
    private readonly authority: string,
    private readonly origins: string[],
  ) {
    this.agent = this.newAgent({});
  }

  private newAgent(certificate: SecureContextOptions): Agent {
    // Opening the archive here is what refuses a wrong password: a kept session would let it pass.
    const secureContext = createSecureContext({ ca: this.authority, ...certificate });
    return new Agent({ keepAlive: true, lookup, secureContext } as ConstructorParameters<typeof Agent>[0]);
  }

  installCertificate(data: string, password: string): void {
    const agent = this.newAgent({ pfx: Buffer.from(data, 'base64'), passphrase: password });
    this.agent.destroy();
    this.agent = agent;
  }

  removeCertificate(): void {
    this.agent.destroy();
    this.agent = this.newAgent({});
  }

  /** Carries a request of the page to a back end, and its answer back. */
  forward(address: string, incoming: IncomingMessage, outgoing: ServerResponse): void {
    const url = new URL(address);
    if (!this.isOpen || !this.origins.includes(url.origin)) {
      // To the page this looks like a server that can't be reached.
      incoming.socket.destroy();
      return;
    }
    const isSecure = url.protocol === 'https:';
    const headers = { ...incoming.headers, host: url.host };
    delete headers.cookie;
    const request = (isSecure ? secureRequest : plainRequest)(
      url.href,
      { method: incoming.method, headers, ...(isSecure ? { agent: this.agent } : { lookup }) },
      (answer) => {
        outgoing.writeHead(answer.statusCode ?? 502, answer.headers);
        answer.pipe(outgoing);
        answer.on('error', () => outgoing.destroy());
      },
    );
    request.on('error', () => incoming.socket.destroy());
    outgoing.on('close', () => request.destroy());
    incoming.pipe(request);
  }
}
