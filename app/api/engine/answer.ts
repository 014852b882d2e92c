import { requireLists } from '@/core/answers';
import { dropNulls } from '@/core/dropNulls';
import { ApiException } from './ApiException';
import { fileNameOf } from './fileName';
import type { Operation } from './operation';

export interface FileResponse {
  fileName?: string;
  status: number;
  data: Blob;
  headers: Record<string, string>;
}

/** An answer as the HTTP layer gives it: `data` is a text, or binary data when a file was asked for. */
export interface HttpAnswer {
  status: number;
  headers: object;
  data: unknown;
}

const SPECIAL_MESSAGES = {
  204: 'No Content',
  400: 'Bad Request',
  401: 'Unauthorized',
  404: "si le document n'a pas été trouvé",
};

async function textOf(data: unknown): Promise<string> {
  return data instanceof Blob ? new Response(data).text() : String(data ?? '');
}

/** Turns an answer into the result of its operation, or throws. */
export async function readAnswer(operation: Operation, { status, data, ...answer }: HttpAnswer): Promise<unknown> {
  const { answer: kind = '200 JSON', special, lists } = operation;
  const headers = Object.fromEntries(Object.entries(answer.headers).map(([name, value]) => [name, String(value)]));

  if (status === special) {
    const body = await textOf(data);
    // With these statuses the server explains the error in JSON: its explanation is thrown as it is.
    const explanation: unknown = status === 401 || status === 404 ? JSON.parse(body) : null;
    throw explanation ?? new ApiException(SPECIAL_MESSAGES[special], status, body, headers);
  }
  if (kind === 'file' && (status === 200 || status === 206)) {
    return { fileName: fileNameOf(headers['content-disposition']), status, data, headers };
  }
  if (kind.startsWith(String(status))) {
    const body = await textOf(data);
    if (!kind.endsWith('JSON')) return body;
    const value: unknown = JSON.parse(body);
    if (lists) requireLists(value as object | null, ...lists);
    return dropNulls(value);
  }
  if (status === 200 || status === 204) return null;
  throw new ApiException('An unexpected server error occurred.', status, await textOf(data), headers);
}
