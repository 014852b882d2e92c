import type { AxiosResponse } from 'axios';

import { ApiException } from './ApiException';
import { fileNameOf } from './fileName';
import type { Operation } from './operation';

export interface FileResponse {
  fileName?: string;
  status: number;
  data: Blob;
  headers: Record<string, string>;
}

const SPECIAL_MESSAGES = {
  204: 'No Content',
  400: 'Bad Request',
  401: 'Unauthorized',
  404: "si le document n'a pas été trouvé",
};

function headersOf(answer: AxiosResponse): Record<string, string> {
  return Object.fromEntries(Object.entries(answer.headers).map(([name, value]) => [name, String(value)]));
}

/** Turns an answer into what its operation gives, or throws. */
export async function readAnswer({ answer: kind = '200 JSON', special }: Operation, answer: AxiosResponse) {
  const { status } = answer;
  const headers = headersOf(answer);
  const text = async () =>
    answer.data instanceof Blob ? await new Response(answer.data).text() : String(answer.data ?? '');

  if (status === special) {
    const body = await text();
    const result: unknown = status === 401 || status === 404 ? JSON.parse(body) : null;
    // The server's own words are raised as they stand.
    throw result ?? new ApiException(SPECIAL_MESSAGES[special], status, body, headers);
  }
  if (kind === 'file' && (status === 200 || status === 206)) {
    return { fileName: fileNameOf(headers['content-disposition']), status, data: answer.data as Blob, headers };
  }
  if (kind.startsWith(String(status))) {
    const body = await text();
    return kind.endsWith('JSON') ? (JSON.parse(body) as unknown) : body;
  }
  if (status === 200 || status === 204) return null;
  throw new ApiException('An unexpected server error occurred.', status, await text(), headers);
}
