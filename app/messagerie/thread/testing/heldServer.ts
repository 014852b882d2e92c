import axios, { type AxiosAdapter } from 'axios';

import type { CreateHttp, RoadTo } from '../../../platform/http/types';

interface Question {
  /** Path without the server's address. */
  path: string;
  query: Record<string, string>;
  body: unknown;
  answer: (value: unknown) => void;
  fail: () => void;
}

/** A back end that answers when the test says so, in whatever order. */
export const server: { open: Question[] } = { open: [] };

const adapter: AxiosAdapter = (config) =>
  new Promise((resolve, reject) => {
    const { pathname, searchParams } = new URL(axios.getUri(config));
    server.open.push({
      path: pathname.replace(/^.*(?=\/api\/)/, ''),
      query: Object.fromEntries(searchParams),
      body: config.data ? (JSON.parse(String(config.data)) as unknown) : undefined,
      answer: (value) => resolve({ config, status: 200, statusText: '', headers: {}, data: JSON.stringify(value) }),
      fail: () => reject(new Error('Network Error')),
    });
  });

/** Takes the oldest open question whose path ends so. */
export function takeQuestion(end: string): Question {
  const index = server.open.findIndex(({ path }) => path.endsWith(end));
  if (index < 0) throw new Error(`Nobody asks for ${end}, but for ${server.open.map(({ path }) => path).join(', ')}`);
  return server.open.splice(index, 1)[0];
}

export const isAsked = (end: string): boolean => server.open.some(({ path }) => path.endsWith(end));

export const createHttp: CreateHttp = (defaults) => axios.create({ ...defaults, adapter });
export const roadTo: RoadTo = (address) => address;
