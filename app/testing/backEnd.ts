import axios, { type AxiosAdapter, AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';

import { getAppConfig } from '@/core/config/appConfig';
import { networkLayer } from './platform/certificate';

export interface Received {
  /** Verb and path without the server's own part, as "POST /api/v2/mails". */
  request: string;
  /** The last part of the path. */
  name: string;
  /** The whole address as it travels. */
  url: string;
  query: Record<string, string>;
  /** Under lower-case names. */
  headers: Record<string, string>;
  body: unknown;
}

/** An answer with an error status. */
export class Refusal {
  constructor(
    readonly status = 500,
    readonly text = '',
  ) {}
}

/** An answer with status 201, the only one from which the creations read a body. */
export class Created {
  constructor(readonly value: unknown) {}
}

/** In place of an answer: the question waits until the test takes it. */
export const HELD = Symbol('held');

/** In place of an answer: the network is lost. */
export const NO_NETWORK = Symbol('no network');

/** Gives what the server says, or a promise of it. */
export type Reply = (received: Received) => unknown;

interface Question extends Received {
  answer: (value: unknown) => void;
}

/** All servers of the app, at the edge of the device. */
export const backEnd = {
  received: [] as Received[],
  /** Replies by the end of the request they are for; the longest one counts, and '' is for all. Without one: null. */
  answers: {} as Record<string, Reply>,
  held: [] as Question[],

  reset(): void {
    backEnd.received = [];
    backEnd.answers = {};
    backEnd.held = [];
  },

  /** What was asked, by the last part of each path. */
  names: () => backEnd.received.map(({ name }) => name),

  /** Takes the oldest held question whose path ends so. */
  take(end: string): Question {
    const index = backEnd.held.findIndex(({ request }) => request.endsWith(end));
    if (index < 0) {
      throw new Error(`Nobody waits for ${end}, but for ${backEnd.held.map(({ request }) => request).join(', ')}`);
    }
    return backEnd.held.splice(index, 1)[0];
  },

  isAsked: (end: string): boolean => backEnd.held.some(({ request }) => request.endsWith(end)),
};

function read(config: InternalAxiosRequestConfig): Received {
  const url = axios.getUri(config);
  const { pathname, searchParams } = new URL(url);
  const headers = Object.entries(config.headers.toJSON()).map(([name, value]) => [name.toLowerCase(), String(value)]);
  return {
    request: `${config.method?.toUpperCase()} ${pathname.replace(/^.*(?=\/api\/)/, '')}`,
    name: pathname.split('/').pop() ?? '',
    url,
    query: Object.fromEntries(searchParams),
    headers: Object.fromEntries(headers) as Record<string, string>,
    body: typeof config.data === 'string' ? (JSON.parse(config.data) as unknown) : config.data,
  };
}

function findReply({ request }: Received): Reply | undefined {
  const ends = Object.keys(backEnd.answers).filter((end) => request.endsWith(end));
  return backEnd.answers[ends.sort((one, other) => other.length - one.length)[0]];
}

async function reply(received: Received): Promise<unknown> {
  const answer = await findReply(received)?.(received);
  return answer === HELD ? new Promise((resolve) => backEnd.held.push({ ...received, answer: resolve })) : answer;
}

export const adapter: AxiosAdapter = async (config) => {
  const received = read(config);
  backEnd.received.push(received);
  const isSecured = received.url.startsWith(getAppConfig().baseAddress.securedServices);
  const answer =
    isSecured && !networkLayer.certificate ? new Refusal(403, 'no certificate') : ((await reply(received)) ?? null);
  if (answer === NO_NETWORK) throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);

  const [status, data] =
    answer instanceof Refusal
      ? [answer.status, answer.text]
      : answer instanceof Created
        ? [201, JSON.stringify(answer.value)]
        : [200, JSON.stringify(answer)];
  const response: AxiosResponse = { status, statusText: '', data, headers: {}, config };
  if (config.validateStatus && !config.validateStatus(status)) {
    throw new AxiosError('refused', AxiosError.ERR_BAD_RESPONSE, config, null, response);
  }
  return response;
};
