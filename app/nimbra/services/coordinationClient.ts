import type { AxiosResponse, InternalAxiosRequestConfig } from 'axios';

import { readList } from '@/core/answers';
import { getAppConfig } from '@/core/config/appConfig';
import type { EndpointKey } from '@/core/config/endpoints';
import { dropNulls } from '@/core/dropNulls';
import { type AccountId, asAccount, type Id } from '@/core/ids';
import { currentAccount } from '@/core/store/currentAccount';
import { store } from '@/core/store/storeReference';
import { createGuid } from '@/platform/guid';
import { createHttp } from '@/platform/http';
import { AT_ONCE } from '@/platform/http/guardAnswers';
import { log, logError } from '@/platform/log';

const config = getAppConfig();
const ACCOUNT = 'x-claims-idDelegant';

const lastSegment = (address = '') => address.replace(/[?#].*$/, '').replace(/^.*\//, '');

/** The HTTP client for all requests to the coordination platform. */
export const instance = createHttp({ headers: { withCredentials: 'true' } });

/** Describes the app and the account acted for, unless the request names another one. */
const describeClient = (request: InternalAxiosRequestConfig) => {
  request.headers.set({
    'client-type': 'Mobile',
    'client-version': config.version,
    'x-logs-idFlux': createGuid(),
  });
  if (!request.headers.has(ACCOUNT)) request.headers.set(ACCOUNT, currentAccount());
  log(`Starting Request ${lastSegment(request.url)}`);
  return request;
};
instance.interceptors.request.use(describeClient, null, AT_ONCE);

instance.interceptors.response.use((response) => {
  log(`Response to request ${lastSegment(response.config.url)}`);
  return response;
});

type Plain = string | number | boolean | null | undefined;

/** The address of a request: an endpoint alone, with a ready query, or with an identifier at the end of its path. */
export type Target = EndpointKey | { key: EndpointKey; query: string } | { key: EndpointKey; id: Id };

/** Writes a query. Unlike Axios, it keeps a missing value as an empty one, and repeats a list without brackets. */
export function withQuery(key: EndpointKey, values: Record<string, Plain | readonly Plain[]>): Target {
  const pairs = Object.entries(values).flatMap(([name, value]) =>
    [value].flat().map((one) => `${name}=${encodeURIComponent(one ?? '')}`),
  );
  return { key, query: pairs.join('&') };
}

/** Makes a form whose fields are all texts; null is written as "null". */
export function formOfTexts(fields: Record<string, Plain>): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value));
  return form;
}

function addressOf(target: Target): string {
  if (typeof target !== 'string') {
    return addressOf(target.key) + ('id' in target ? `/${encodeURIComponent(target.id)}` : `?${target.query}`);
  }
  const { endpointVantor } = config.baseAddress;
  if (!endpointVantor) throw new Error('This edition has no coordination platform.');
  return endpointVantor + config[target];
}

type Verb = 'GET' | 'POST' | 'PATCH';

/** In this answer a null keeps the place of its key. */
const KEEPS_NULLS: Target = 'generic_getFormListByKey';

/**
 * Sends a request: `sent` holds the parameters of a GET or the body of any other. `account` is by default the one acted
 * for; an action with several requests passes it, so that all of them use the same one. What belongs to the connected
 * professional himself is sent with `ownCall`.
 */
export function coordinationCall<Data>(
  verb: Verb,
  target: Target,
  sent?: object,
  resolves?: 'response',
  account?: AccountId | null,
): Promise<AxiosResponse<Data>>;
export function coordinationCall<Data>(
  verb: Verb,
  target: Target,
  sent: object | undefined,
  resolves: 'body',
  account?: AccountId | null,
): Promise<Data>;
export function coordinationCall(
  verb: Verb,
  target: Target,
  sent: object | undefined,
  resolves: 'bytes',
): Promise<AxiosResponse<ArrayBuffer>>;
export async function coordinationCall<Data>(
  verb: Verb,
  target: Target,
  sent?: object,
  resolves: 'response' | 'body' | 'bytes' = 'response',
  account?: AccountId | null,
): Promise<AxiosResponse<Data> | Data> {
  const response = await instance.request<Data>({
    method: verb,
    url: addressOf(target),
    ...(verb === 'GET' ? { params: sent } : { data: sent }),
    ...(resolves === 'bytes' && { responseType: 'arraybuffer' }),
    headers: {
      // On a phone Axios would otherwise label the form as URL-encoded.
      ...(sent instanceof FormData && { 'Content-Type': 'multipart/form-data' }),
      ...(account && { [ACCOUNT]: account }),
    },
  });
  // An answer without a body, such as one with the status 204, stands for null.
  if (response.data === '') response.data = null as Data;
  if (target !== KEEPS_NULLS) response.data = dropNulls(response.data) as Data;
  return resolves === 'body' ? response.data : response;
}

/** Sends a request that is answered by a list. */
export async function listCall<Element>(verb: Verb, target: Target, sent?: object, account?: AccountId | null) {
  const response = await coordinationCall<Element[]>(verb, target, sent, 'response', account);
  response.data = readList(response.data);
  return response;
}

const ownAccount = () => asAccount(store.getState().userConnectionInfos.idTechPs);

/** Sends a request in the name of the connected professional himself, whichever account he acts for. */
export const ownCall = <Data>(verb: Verb, target: Target, sent?: object) =>
  coordinationCall<Data>(verb, target, sent, 'response', ownAccount());

/** Sends such a request that is answered by a list. */
export const ownListCall = <Element>(verb: Verb, target: Target, sent?: object) =>
  listCall<Element>(verb, target, sent, ownAccount());

/** Logs the failure of a call before the caller gets it. */
export async function logged<Answer>(name: string, call: Promise<Answer>): Promise<Answer> {
  try {
    return await call;
  } catch (error) {
    logError(name, error);
    throw error;
  }
}
