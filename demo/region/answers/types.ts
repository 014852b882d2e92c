import type { IncomingHttpHeaders } from 'node:http';

import type { Operation, Signature, Verb } from '@/api/engine/operation';
import { ENDPOINTS, type EndpointKey } from '@/core/config/endpoints';
import type { EditionCode } from '@/core/config/types';
import type { BaseKind } from '../bases';
import type { Region } from '../region';
import type { Professionnel } from '../seed/people';

export interface RegionRequest {
  region: Region;
  edition: EditionCode;
  /** The values of the path's parameters and of the query. */
  parameters: Record<string, string>;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** The body: parsed JSON, the fields of a form, or the raw bytes of anything else. */
  body: unknown;
  /** The professional whom the client certificate names. Reading this refuses a request without a certificate. */
  readonly person: Professionnel;
}

export interface Reply {
  status?: number;
  headers?: Record<string, string | string[]>;
  body?: string | Buffer;
}

export interface Answer {
  base: BaseKind;
  /** The edition for which the answer is; missing for all editions. */
  edition?: EditionCode;
  verb: string;
  path: string;
  reply: (request: RegionRequest) => Reply | Promise<Reply>;
}

/** Thrown anywhere in an answer to refuse the request, with an HTTP status. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    /** The text of the refusal. For some the apps show the field `Message`, for others `message`. */
    readonly body: string | { Message: string } | { message: string } = '',
  ) {
    super(`refused with ${status}`);
  }
}

function json(value: unknown, status = 200): Reply {
  if (value === undefined) return { status: 204 };
  return { status, headers: { 'Content-Type': 'application/json; charset=utf-8' }, body: JSON.stringify(value) };
}

/** Answers one operation of the app with a value of its type. */
export function answer<F extends Signature>(
  base: BaseKind,
  { verb, path, answer: kind = '200 JSON' }: Operation<F>,
  give: (request: RegionRequest) => ReturnType<F> | Promise<ReturnType<F>>,
): Answer {
  const status = kind.startsWith('201') ? 201 : 200;
  return {
    base,
    verb,
    path,
    async reply(request) {
      const value = await give(request);
      if (kind === 'none') return { status: 204 };
      return kind.endsWith('JSON') ? json(value, status) : { status, body: value as string | Buffer };
    },
  };
}

type Give = (request: RegionRequest) => unknown;

/**
 * Answers a request of the app's older client. The value must not have a field `data`, which that client would unpack.
 */
export function legacyAnswer(base: BaseKind, verb: Verb, path: string, give: Give): Answer {
  return { base, verb, path, reply: async (request) => json(await give(request)) };
}

/** Answers a request to the coordination platform, named by its key in the app's table of endpoints. */
export function coordinationAnswer(verb: Verb, key: EndpointKey, give: Give): Answer {
  const path = `/${ENDPOINTS[key].replace(/^\//, '')}`;
  return { base: 'endpointVantor', verb, path, reply: async (request) => json((await give(request)) ?? null) };
}

/** The fields of a JSON object or of a form; none for any other body. */
export function readFields({ body }: RegionRequest): Record<string, unknown> {
  const isRecord = typeof body === 'object' && body !== null && !Array.isArray(body) && !Buffer.isBuffer(body);
  return isRecord ? (body as Record<string, unknown>) : {};
}

/** Reads texts from a request, and refuses it if one is missing. */
export function requireTexts<Name extends string>(request: RegionRequest, ...names: Name[]): Record<Name, string> {
  const fields = readFields(request);
  const missing = names.find((name) => typeof fields[name] !== 'string' || fields[name] === '');
  if (missing) throw new Refusal(400, { Message: `Le champ ${missing} est obligatoire.` });
  return fields as Record<Name, string>;
}

/** The account for which the request is made: the professional's own, or a named one that was delegated to him. */
export function readActing(request: RegionRequest): Professionnel {
  const { region, person, parameters, headers } = request;
  const asked =
    readFields(request).idTechPsIdentifie ?? parameters.idTechPsIdentifie ?? headers['x-claims-iddelegant'] ?? null;
  if (asked === null || asked === 'null' || asked === '') return person;
  const account = region.people.reachedBy(person).find(({ idTechPs }) => idTechPs === String(asked));
  if (!account) throw new Refusal(403, { Message: 'Ce compte ne vous a pas été délégué.' });
  return account;
}
