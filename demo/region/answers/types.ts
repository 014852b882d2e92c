import type { IncomingHttpHeaders } from 'node:http';

import type { Operation, Signature } from '../../../app/api/engine/operation';
import type { BaseAddress, EditionCode } from '../../../app/core/config/types';

export interface RegionRequest {
  edition: EditionCode;
  /** Values of the path's braces and of the query. */
  parameters: Record<string, string>;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** Parsed JSON, or the raw bytes of anything else. */
  body: unknown;
  /** Whom the client certificate names; nobody on the public addresses. */
  idTechPs: string | null;
}

export interface Reply {
  status?: number;
  headers?: Record<string, string>;
  /** Sent as JSON, a text or bytes as they are. */
  body?: unknown;
}

export interface Answer {
  base: keyof BaseAddress;
  verb: string;
  path: string;
  reply: (request: RegionRequest) => Reply | Promise<Reply>;
}

/** Answers one operation of the app with a value of its type. */
export function answer<F extends Signature>(
  base: keyof BaseAddress,
  { verb, path, answer: kind = '200 JSON' }: Operation<F>,
  give: (request: RegionRequest) => ReturnType<F> | Promise<ReturnType<F>>,
): Answer {
  const status = kind.startsWith('201') ? 201 : kind === 'none' ? 204 : 200;
  return { base, verb, path, reply: async (request) => ({ status, body: await give(request) }) };
}

/** A refusal with its status, thrown from anywhere inside an answer. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: unknown = '',
  ) {
    super(`refused with ${status}`);
  }
}
