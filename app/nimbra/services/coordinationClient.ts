import type { AxiosResponse } from 'axios';

import { getAppConfig } from '@/core/config/appConfig';
import type { EndpointKey } from '@/core/config/endpoints';
import { store } from '@/core/store/storeReference';
import { createGuid } from '@/platform/guid';
import { createHttp } from '@/platform/http';
import { log, logError } from '@/platform/log';

const config = getAppConfig();

const lastSegment = (address = '') => address.replace(/[?#].*$/, '').replace(/^.*\//, '');

/** The one HTTP client of the coordination platform. */
export const instance = createHttp({ headers: { withCredentials: 'true' } });

instance.interceptors.request.use((request) => {
  request.headers.set({
    'x-claims-idDelegant': store.getState().userConnectionInfos.idTechPsIdentifie,
    'client-type': 'Mobile',
    'client-version': config.version,
    'x-logs-idFlux': createGuid(),
  });
  log(`Starting Request ${lastSegment(request.url)}`);
  return request;
});

instance.interceptors.response.use((response) => {
  log(`Response to request ${lastSegment(response.config.url)}`);
  return response;
});

/** For the few calls that add a piece of their own to the address. */
export function coordinationAddress(key: EndpointKey): string {
  const { endpointVantor } = config.baseAddress;
  if (!endpointVantor) throw new Error('This edition has no coordination platform.');
  return endpointVantor + config[key];
}

type Verb = 'GET' | 'POST' | 'PATCH';

/** One request: `sent` are the parameters of a GET and the body of the others. */
export function coordinationCall<Data>(
  verb: Verb,
  key: EndpointKey,
  sent?: object,
  resolves?: 'response',
): Promise<AxiosResponse<Data>>;
export function coordinationCall<Data>(
  verb: Verb,
  key: EndpointKey,
  sent: object | undefined,
  resolves: 'body',
): Promise<Data>;
export async function coordinationCall<Data>(
  verb: Verb,
  key: EndpointKey,
  sent?: object,
  resolves: 'response' | 'body' = 'response',
): Promise<AxiosResponse<Data> | Data> {
  const response = await instance.request<Data>({
    method: verb,
    url: coordinationAddress(key),
    ...(verb === 'GET' ? { params: sent } : { data: sent }),
  });
  return resolves === 'body' ? response.data : response;
}

/** For calls whose failure is written to the log before the caller hears of it. */
export async function logged<Answer>(name: string, call: Promise<Answer>): Promise<Answer> {
  try {
    return await call;
  } catch (error) {
    logError(name, error);
    throw error;
  }
}
