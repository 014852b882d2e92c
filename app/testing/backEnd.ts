import axios, {
  type AxiosAdapter,
  AxiosError,
  CanceledError,
  type AxiosResponse,
  type InternalAxiosRequestConfig,
} from 'axios';

import { getAppConfig } from '@/core/config/appConfig';
import { networkLayer } from './platform/certificate';

export interface Received {
  /** The verb and the path without the server's own part, such as "POST /api/v2/mails". */
  request: string;
  /** The last part of the path. */
  name: string;
  /** The full address of the request. */
  url: string;
  query: Record<string, string>;
  /** The headers, under lower-case names. */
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

/** A reply that keeps the request waiting until the test answers it with `take`. */
export const HELD = Symbol('held');

/** A reply that stands for a lost network. */
export const NO_NETWORK = Symbol('no network');

/** A reply that stands for a gateway's own page, which comes with the status of a success. */
export const PAGE = Symbol('page');

/** Gives the server's answer to a request, or a promise of it. */
export type Reply = (received: Received) => unknown;

interface Question extends Received {
  answer: (value: unknown) => void;
}

/** Plays all servers of the app: it stands in for the device's HTTP client. */
export const backEnd = {
  received: [] as Received[],
  /**
   * The replies, by the end of the request's path. The longest match is used, and '' matches all. Without a
   * match the answer is null.
   */
  answers: {} as Record<string, Reply>,
  held: [] as Question[],

  reset(): void {
    backEnd.received = [];
    backEnd.answers = {};
    backEnd.held = [];
  },

  /** The names of all requests received, in order. */
  names: () => backEnd.received.map(({ name }) => name),

  /** Takes the oldest waiting request whose path ends like this. */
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

/** Rejects once the app gives up its request. */
const ended = ({ signal }: InternalAxiosRequestConfig, { headers }: Received) =>
  new Promise<never>((_resolve, reject) => {
    signal?.addEventListener?.('abort', () => {
      backEnd.held = backEnd.held.filter((question) => question.headers !== headers);
      reject(new CanceledError());
    });
  });

export const adapter: AxiosAdapter = async (config) => {
  const received = read(config);
  backEnd.received.push(received);
  const isSecured = received.url.startsWith(getAppConfig().baseAddress.securedServices);
  const answer =
    isSecured && !networkLayer.certificate
      ? new Refusal(403, 'no certificate')
      : ((await Promise.race([reply(received), ended(config, received)])) ?? null);
  if (answer === NO_NETWORK) throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);

  const [status, data] =
    answer instanceof Refusal
      ? [answer.status, answer.text]
      : answer instanceof Created
        ? [201, JSON.stringify(answer.value)]
        : [200, answer === PAGE ? '<!DOCTYPE html><title>Maintenance</title>' : JSON.stringify(answer)];
  const response: AxiosResponse = { status, statusText: '', data, headers: {}, config };
  if (config.validateStatus && !config.validateStatus(status)) {
    throw new AxiosError('refused', AxiosError.ERR_BAD_RESPONSE, config, null, response);
  }
  return response;
};
