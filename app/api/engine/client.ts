import type { AxiosInstance, AxiosRequestConfig } from 'axios';
import { isAxiosError } from 'axios';

import { createHttp } from '../../platform/http';
import { prepareRequest } from './address';
import { readAnswer } from './answer';
import type { Operation, Signature } from './operation';

/** Per-call options; a member given here replaces the operation's own. */
export type RequestOptions = Pick<AxiosRequestConfig, 'headers' | 'signal' | 'timeout' | 'onUploadProgress'>;

type Operations = Record<string, Operation>;

type Method<F extends Signature> = (...args: [...Parameters<F>, options?: RequestOptions]) => Promise<ReturnType<F>>;

export type Client<T extends Operations> = {
  [K in keyof T]: T[K] extends Operation<infer F> ? Method<F> : never;
};

const ACCEPT = { JSON: 'application/json', text: 'text/plain', file: 'application/octet-stream', none: undefined };

function describeRequest(operation: Operation, args: unknown[], baseUrl: string): AxiosRequestConfig {
  const { url, body, file } = prepareRequest(baseUrl, operation, args);
  const kind = (operation.answer ?? '200 JSON').split(' ').pop() as keyof typeof ACCEPT;
  const accept = operation.accept ?? ACCEPT[kind];
  const request: AxiosRequestConfig = {
    method: operation.verb,
    url,
    headers: { platform: 'Mobile', ...(accept && { Accept: accept }) },
    responseType: kind === 'file' ? 'blob' : 'text',
  };
  if (operation.parameters.includes(':file')) {
    const form = new FormData();
    form.append('file', file as Blob);
    request.data = form;
  } else if (operation.parameters.includes(':body')) {
    request.headers = { ...request.headers, 'Content-Type': 'application/json' };
    request.data = body === undefined ? undefined : JSON.stringify(body);
  }
  return request;
}

async function send(instance: AxiosInstance, operation: Operation, request: AxiosRequestConfig) {
  try {
    return await readAnswer(operation, await instance.request(request));
  } catch (error) {
    // The answer alone judges its status; a failure without an answer goes on as it is.
    if (isAxiosError(error) && error.response) return readAnswer(operation, error.response);
    throw error;
  }
}

/** Makes a client class of a table of operations. */
export function defineClient<T extends Operations>(operations: T) {
  class GeneratedClient {
    static readonly operations = operations;

    constructor(baseUrl = 'http://localhost', instance: AxiosInstance = createHttp()) {
      for (const [name, operation] of Object.entries(operations)) {
        const count = operation.parameters.split(' ').filter(Boolean).length;
        const call = (...args: unknown[]) => {
          const request = describeRequest(operation, args, baseUrl);
          return send(instance, operation, { ...request, ...(args[count] as RequestOptions | undefined) });
        };
        Object.defineProperty(this, name, { value: call, enumerable: true });
      }
    }
  }
  return GeneratedClient as unknown as {
    new (baseUrl?: string, instance?: AxiosInstance): Client<T>;
    readonly operations: T;
  };
}
