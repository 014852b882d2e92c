import axios, { type AxiosAdapter, AxiosError, type AxiosResponse } from 'axios';

import type { CreateHttp, RoadTo } from '../../../platform/http/types';

export interface Received {
  /** Verb and path, as "POST /api/v2/mails". */
  request: string;
  body: unknown;
}

/** The messaging back end at the edge of the device; what a test doesn't answer is answered with nothing. */
export const backEnd: { received: Received[]; answer: (received: Received) => unknown } = {
  received: [],
  answer: () => null,
};

/** An answer with an error status. */
export class Refusal {
  constructor(readonly text = '') {}
}

/** An answer whose moment the test chooses. */
export function later<Answer>() {
  let resolve: (answer: Answer) => void = () => {};
  const promise = new Promise<Answer>((settle) => (resolve = settle));
  return { promise, resolve };
}

const adapter: AxiosAdapter = async (config) => {
  const { pathname } = new URL(axios.getUri(config));
  const received = {
    request: `${config.method?.toUpperCase()} ${pathname.replace(/^.*(?=\/api\/)/, '')}`,
    body: config.data ? (JSON.parse(String(config.data)) as unknown) : undefined,
  };
  backEnd.received.push(received);
  const answer = (await backEnd.answer(received)) ?? null;
  const isRefused = answer instanceof Refusal;
  const response: AxiosResponse = {
    config,
    status: isRefused ? 500 : 200,
    statusText: '',
    headers: {},
    data: isRefused ? answer.text : JSON.stringify(answer),
  };
  if (isRefused) throw new AxiosError('refused', AxiosError.ERR_BAD_RESPONSE, config, null, response);
  return response;
};

export const createHttp: CreateHttp = (defaults) => axios.create({ ...defaults, adapter });
export const roadTo: RoadTo = (address) => address;
