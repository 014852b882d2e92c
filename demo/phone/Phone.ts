import type { IncomingMessage, ServerResponse } from 'node:http';

import { Road } from './road';

async function readJson(request: IncomingMessage): Promise<Record<string, unknown>> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  return JSON.parse(Buffer.concat(chunks).toString('utf8') || '{}') as Record<string, unknown>;
}

/** One phone: its road to the servers, and what its system tells the app. */
export class Phone {
  readonly road: Road;
  private readonly listeners = new Set<ServerResponse>();

  constructor(authority: string, origins: string[]) {
    this.road = new Road(authority, origins);
  }

  /** The page is loaded anew: on a phone that is a new process, which has no certificate yet. */
  restart(): void {
    this.road.removeCertificate();
  }

  private tell(event: object): void {
    for (const listener of this.listeners) listener.write(`data: ${JSON.stringify(event)}\n\n`);
  }

  private listen(response: ServerResponse): void {
    response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
    response.write(`data: ${JSON.stringify({ type: 'network', isConnected: this.road.isOpen })}\n\n`);
    this.listeners.add(response);
    response.on('close', () => this.listeners.delete(response));
  }

  private async setCertificate(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { data, password } = await readJson(request);
    if (!data || !password) {
      this.road.removeCertificate();
      response.writeHead(400).end('no certificate or no password');
      return;
    }
    try {
      this.road.installCertificate(String(data), String(password));
      response.writeHead(200).end('installed');
    } catch {
      response.writeHead(400).end('the certificate cannot be opened');
    }
  }

  /** The phone's own services, under "/~phone/". */
  async serve(service: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (service === 'events') return this.listen(response);
    if (service === 'certificate' && request.method === 'POST') return this.setCertificate(request, response);
    if (service === 'network' && request.method === 'POST') {
      this.road.isOpen = (await readJson(request)).isConnected === true;
      this.tell({ type: 'network', isConnected: this.road.isOpen });
      response.writeHead(204).end();
      return;
    }
    response.writeHead(404).end();
  }
}
