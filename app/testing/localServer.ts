import type { IncomingHttpHeaders, ServerResponse } from 'node:http';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

export interface Received {
  verb?: string;
  url?: string;
  headers: IncomingHttpHeaders;
  body: string;
}

/** A server that keeps what it receives and answers as a test says. */
export async function openLocalServer() {
  const received: Received[] = [];
  let reply = (response: ServerResponse, _request: Received): unknown => response.end();

  const server = createServer((request, response) => {
    const chunks: Buffer[] = [];
    request.on('data', (chunk: Buffer) => chunks.push(chunk));
    request.on('end', () => {
      const { method: verb, url, headers } = request;
      received.push({ verb, url, headers, body: Buffer.concat(chunks).toString('utf8') });
      reply(response, received[received.length - 1]);
    });
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));

  return {
    received,
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    replyWith(next: typeof reply) {
      received.length = 0;
      reply = next;
    },
    close() {
      server.closeAllConnections();
      server.close();
    },
  };
}
