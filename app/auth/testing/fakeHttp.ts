import axios, { AxiosError, type AxiosAdapter, type AxiosResponse } from 'axios';

import { getAppConfig } from '../../core/config/appConfig';
import type { CreateHttp, RoadTo } from '../../platform/http/types';
import { networkLayer } from './fakeCertificate';

export interface Received {
  /** The last part of its path. */
  name: string;
  body?: unknown;
  query: string;
  authorization?: unknown;
}

/** A refusal, with its status and its text. */
export class Refusal {
  constructor(
    readonly status: number,
    readonly text = '',
  ) {}
}

type Reply = (request: Received) => unknown;

/** The back ends, at the edge of the device: each request is answered under its name, the others with null. */
export const server: { received: Received[]; answers: Record<string, Reply>; names(): string[] } = {
  received: [],
  answers: {},
  names: () => server.received.map(({ name }) => name),
};

const adapter: AxiosAdapter = async (config) => {
  const address = new URL(axios.getUri(config));
  const request: Received = {
    name: address.pathname.split('/').pop() ?? '',
    body: config.data ? (JSON.parse(String(config.data)) as unknown) : undefined,
    query: address.search,
    authorization: config.headers.get('Authorization') ?? undefined,
  };
  server.received.push(request);
  const isSecured = address.href.startsWith(getAppConfig().baseAddress.securedServices);
  const answer: unknown =
    isSecured && !networkLayer.certificate
      ? new Refusal(403, 'no certificate')
      : ((await server.answers[request.name]?.(request)) ?? null);
  const [status, data] = answer instanceof Refusal ? [answer.status, answer.text] : [200, JSON.stringify(answer)];
  const response: AxiosResponse = { status, statusText: '', data, headers: {}, config };
  if (config.validateStatus && !config.validateStatus(status)) {
    throw new AxiosError('refused', AxiosError.ERR_BAD_RESPONSE, config, null, response);
  }
  return response;
};

export const createHttp: CreateHttp = (defaults) => axios.create({ ...defaults, adapter });
export const roadTo: RoadTo = (address) => address;
