import axios from 'axios';

import { openLocalServer, type Received } from '../../../api/testing/localServer';
import type { CreateHttp } from '../../../platform/http/types';

/** A refusal, with its status and its French text. */
export class Refusal {
  constructor(
    readonly status: number,
    readonly Message = '',
  ) {}
}

let address = '';

/** Every back end is the local server: the device's road leads there. */
export const createHttp: CreateHttp = (defaults) => {
  const http = axios.create(defaults);
  http.interceptors.request.use((request) => ({
    ...request,
    url: request.url?.replace(/^https?:\/\/[^/]+\//, address),
  }));
  return http;
};

/** The coordination platform: each request is answered under the last part of its path, the others with null. */
export async function openPlatform() {
  const server = await openLocalServer();
  address = server.address;
  const answers: Record<string, (request: Received) => unknown> = {};
  server.replyWith(async (response, request) => {
    const name = request.url?.replace(/\?.*/, '').split('/').pop() ?? '';
    const answer: unknown = (await answers[name]?.(request)) ?? null;
    response.writeHead(answer instanceof Refusal ? answer.status : 200, { 'Content-Type': 'application/json' });
    response.end(JSON.stringify(answer));
  });
  return { received: server.received, answers, close: () => server.close() };
}
