/*
 * Sends JSON requests to a service and turns its answers into plain values. `get`, `post`, `put`
 * and `patch` add the account to the query or the body; like the other two ways to post, they lead
 * to `xhr`, which hands over to `send` and logs unexpected failures before passing them on. `send`
 * deals with headers, a lost certificate and refusals, and leaves successful text to `readAnswer`.
 * All requests share one HTTP instance.
 */
import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { getAppConfig } from '@/core/config/appConfig';
import { dropNulls } from '@/core/dropNulls';
import type { AccountId } from '@/core/ids';
import { currentAccount } from '@/core/store/currentAccount';
import { createHttp } from '@/platform/http';
import { log, logError, logWarning } from '@/platform/log';
import { percentEncode } from '../engine/percentEncode';
import type { Verb } from '../engine/operation';
import { identifyingHeaders } from '../identity';
import { ApiError } from './ApiError';
import { formatResponse, getFirstChild } from './formatResponse';
import { parseError } from './parseError';

const { CODE_ERREUR_TECHNIQUE } = getAppConfig().constant;

const http = createHttp({
  responseType: 'text',
  // No status makes the library throw, so `send` can judge 421 and the refusals itself.
  validateStatus: () => true,
  // Axios removes the content type of a request whose body is `undefined`, but not of one whose body is null.
  transformRequest: (body: unknown) => body ?? null,
});

/**
 * The `s` flag lets the dot match line breaks too, so nothing of the query is left for the log.
 */
const withoutQuery = (address: string) => address.replace(/\?.*$/s, '');

function readAnswer(text: string): unknown {
  if (text.startsWith('<')) {
    logWarning('RESPONSE IS XML : ', { length: text.length });
    return undefined;
  }
  // `JSON.parse` would throw on an empty text and cause a needless warning.
  if (text === '') return text;
  let answer: unknown;
  try {
    answer = JSON.parse(text);
  } catch {
    logWarning('parse en json impossible');
    return text;
  }
  const data = typeof answer === 'object' && answer !== null && 'data' in answer ? answer.data : undefined;
  // Only a truthy `data` is unwrapped: `{"data":0,"target":1}` keeps both members.
  return dropNulls(data ? getFirstChild(formatResponse(data)) : answer);
}

async function send(
  url: string,
  body: object | undefined,
  verb: Verb,
  isRetry: boolean,
  signal?: AbortSignal,
): Promise<unknown> {
  log('API', { verb, url: withoutQuery(url) });
  // A field `headers` is taken out of the body here, so that it isn't sent as content as well.
  const { headers, ...members } = (body ?? {}) as { headers?: Record<string, string> };
  // Headers from the body come last and replace standard ones of the same name. A missing body
  // stays undefined here, and `transformRequest` makes it null to keep the content type.
  const { status, data } = await http.request<string>({
    url,
    method: verb,
    headers: { ...Api.headers(), ...headers },
    data: body && JSON.stringify(headers ? members : body),
    signal,
  });
  // A byte order mark would make `JSON.parse` fail and hide a leading "<" from `readAnswer`.
  const text = data.replace(/^\uFEFF/, '');

  // `isRetry` limits this to one repeat; a second 421 falls through to the refusals below. The
  // repeat takes the original `body`, including its `headers`, and waits until the certificate is
  // installed.
  if (status === 421 && !isRetry) {
    await ClientCertificate.reconnect();
    return send(url, body, verb, true, signal);
  }
  if (status >= 400) throw Object.assign(parseError(text), { status });
  return readAnswer(text);
}

/** Whether a refusal is part of everyday use, and needn't be logged as an error. */
function isExpected(error: unknown, path: string): boolean {
  // An error that isn't an `ApiError`, such as a cut connection, fails the first test and is
  // therefore logged.
  return (
    error instanceof ApiError &&
    error.code === CODE_ERREUR_TECHNIQUE &&
    (error.serverMessage === 'FunctionalErrorSearchDravo' || path.includes('GetGlobalAlertMessage'))
  );
}

/**
 * Requests to the older services of the back end, made in the name of the account acted for. Work in several steps
 * passes the account with which it began. A field `headers` in a body is sent as headers.
 */
export class Api {
  /**
   * With a null account the name is missing from the address, because `serialize` skips null.
   */
  static get<T>(base: string, path: string, parameters?: object, account?: AccountId | null): Promise<T | undefined> {
    return Api.xhr<T>(base, path + Api.serialize(Api.addIdTechPsIdentifie(parameters, account)), undefined, 'GET');
  }

  static post<T>(
    base: string,
    path: string,
    body?: object,
    account?: AccountId | null,
    signal?: AbortSignal,
  ): Promise<T | undefined> {
    // False is the default of `isRetry`, given here only to reach `signal`.
    return Api.xhr<T>(base, path, Api.addIdTechPsIdentifie(body, account), 'POST', false, signal);
  }

  static put<T>(base: string, path: string, body?: object, account?: AccountId | null): Promise<T | undefined> {
    return Api.xhr<T>(base, path, Api.addIdTechPsIdentifie(body, account), 'PUT');
  }

  static patch<T>(base: string, path: string, body?: object, account?: AccountId | null): Promise<T | undefined> {
    return Api.xhr<T>(base, path, Api.addIdTechPsIdentifie(body, account), 'PATCH');
  }

  /**
   * No account is added: a caller whose request needs one puts it into `query` or `body`.
   */
  static postWithBody<T>(base: string, path: string, query: object, body?: object): Promise<T | undefined> {
    return Api.xhr<T>(base, path + Api.serialize(query), body, 'POST');
  }

  static postWithoutAddingIdTechPs<T>(base: string, path: string, body?: object): Promise<T | undefined> {
    return Api.xhr<T>(base, path, body, 'POST');
  }

  /**
   * `{ texte: 'a&b é', rien: null }` gives `?texte=a%26b%20%C3%A9`. Only values are encoded, so
   * names must already suit an address; without pairs a lone "?" remains.
   */
  static serialize(parameters: object): string {
    const pairs = Object.entries(parameters)
      .filter(([, value]) => value !== null && value !== undefined)
      .map(([name, value]) => `${name}=${percentEncode(value)}`);
    return `?${pairs.join('&')}`;
  }

  static headers(): Record<string, string> {
    return {
      ...identifyingHeaders(),
      Accept: 'application/json',
      'Content-Type': 'application/json',
      dataType: 'json',
    };
  }

  /**
   * The default is read at each call and applies to undefined only, so null stays null. The
   * account is spread last to replace one in `parameters`, whose object is left unchanged.
   */
  static addIdTechPsIdentifie(parameters?: object, account: AccountId | null = currentAccount()): object {
    return { ...parameters, idTechPsIdentifie: account };
  }

  /** Sends one request. The type of the answer is the one that the caller claims: it isn't checked. */
  static async xhr<T>(
    base: string,
    path: string,
    body: object | undefined,
    verb: Verb,
    isRetry = false,
    signal?: AbortSignal,
  ): Promise<T | undefined> {
    try {
      // Without `await` here a rejection would bypass the `catch` below. The repeat after 421
      // happens inside `send`, so a call that fails twice is logged once.
      return (await send(base + path, body, verb, isRetry, signal)) as T | undefined;
    } catch (error) {
      if (!isExpected(error, path)) logError(`xhr: An error occurred from ${withoutQuery(base + path)}`, error);
      throw error;
    }
  }
}
