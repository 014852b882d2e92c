import type { AxiosInstance, AxiosRequestConfig, AxiosResponse } from 'axios';
import { isAxiosError } from 'axios';

import { createHttp } from '@/platform/http';
import { FILE_PATIENCE } from '@/platform/http/guardAnswers';
import { fileForm } from './fileForm';
import type { UploadFile } from './fileForm/types';
import type { Operation, Signature } from './operation';
import type { PreparedRequest } from './prepareRequest';
import { prepareRequest } from './prepareRequest';
import { readAnswer } from './answer';

/** Options of a single call. Each one replaces the operation's own option altogether. */
export type RequestOptions = Pick<
  AxiosRequestConfig,
  'headers' | 'params' | 'signal' | 'timeout' | 'onUploadProgress' | 'onDownloadProgress'
>;

type Operations = Record<string, Operation>;

/** Any operation may give null: the server can answer without content. */
type Method<F extends Signature> = (
  ...args: [...Parameters<F>, options?: RequestOptions]
) => Promise<ReturnType<F> | null>;

type Client<T extends Operations> = {
  readonly [K in keyof T]: T[K] extends Operation<infer F> ? Method<F> : never;
};

export interface ClientClass<T extends Operations> {
  new (baseUrl?: string, instance?: AxiosInstance): Client<T>;
  readonly operations: T;
}

const ACCEPT: Record<string, string> = {
  JSON: 'application/json',
  text: 'text/plain',
  file: 'application/octet-stream',
};

function describeRequest(operation: Operation, { url, body }: PreparedRequest): AxiosRequestConfig {
  const kind = (operation.answer ?? '200 JSON').replace(/^\d+ /, '');
  const hasBody = operation.parameters.includes(':body');
  return {
    method: operation.verb,
    url,
    headers: {
      platform: 'Mobile',
      // With null the HTTP library doesn't add a header of its own.
      Accept: operation.accept ?? ACCEPT[kind] ?? null,
      'Content-Type': hasBody ? 'application/json' : null,
    },
    responseType: kind === 'file' ? 'blob' : 'text',
    ...(operation.hasFiles && { timeout: FILE_PATIENCE }),
    ...(hasBody && body !== undefined && { data: JSON.stringify(body) }),
  };
}

/**
 * Gives every answer, whatever its status: `readAnswer` judges it. Without an answer, the library's error is thrown.
 */
async function exchange(instance: AxiosInstance, request: AxiosRequestConfig): Promise<AxiosResponse> {
  try {
    return await instance.request(request);
  } catch (error) {
    if (isAxiosError(error) && error.response) return error.response;
    throw error;
  }
}

/** Makes a client class from a table of operations. */
export function defineClient<T extends Operations>(operations: T): ClientClass<T> {
  class GeneratedClient {
    static readonly operations = operations;

    constructor(baseUrl = 'http://localhost', instance: AxiosInstance = createHttp()) {
      for (const [name, operation] of Object.entries(operations)) {
        const count = operation.parameters.split(' ').filter(Boolean).length;
        const send = async (prepared: PreparedRequest, options?: RequestOptions) => {
          const request = describeRequest(operation, prepared);
          // Without a file nothing is awaited, so that the request is sent within the call.
          if (prepared.file !== undefined) request.data = await fileForm(prepared.file as UploadFile);
          return readAnswer(operation, await exchange(instance, { ...request, ...options }));
        };
        // Not `async`, so that a wrong argument throws at once rather than in a promise.
        const call = (...args: unknown[]) =>
          send(prepareRequest(baseUrl, operation, args), args[count] as RequestOptions | undefined);
        Object.defineProperty(this, name, { value: call, enumerable: true });
      }
    }
  }
  return GeneratedClient as ClientClass<T>;
}
