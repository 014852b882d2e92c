/*
 * Combines an operation's description with a call's arguments into an address and, where declared,
 * a body or a file. The parameter text is split into names and marks, which are paired with the
 * arguments by position. Names found in the path fill its braces, and the others become the query
 * unless they start with a colon. Path, query and file are handled in this order, so the first
 * wrong argument in it decides the error.
 */
import type { Operation } from './operation';
import { percentEncode } from './percentEncode';

export interface PreparedRequest {
  url: string;
  body?: unknown;
  file?: unknown;
}

interface Argument {
  name: string;
  mark: string;
  value: unknown;
}

function isMissing(value: unknown): value is null | undefined {
  return value === null || value === undefined;
}

/**
 * An absent optional name takes its slash along: `/api/{source}/{id}` becomes `/api/{id}`. Here
 * null counts as absent, whereas `queryPairs` refuses it.
 */
function placeInPath(path: string, { name, mark, value }: Argument): string {
  if (isMissing(value)) {
    if (mark === '?') return path.replace(`/{${name}}`, '');
    throw new Error(`The parameter '${name}' must be defined.`);
  }
  // "." and ".." would lead to another address even when encoded.
  if (/^\.\.?$/.test(String(value))) throw new Error(`The parameter '${name}' cannot be a step in the path.`);
  // The result of a function is inserted as it is; in a replacement string, `replace` would
  // interpret patterns such as `$&`.
  return path.replace(`{${name}}`, () => percentEncode(value));
}

function queryPairs({ name, mark, value }: Argument): string[] {
  if (isMissing(value)) {
    if (mark !== '?') throw new Error(`The parameter '${name}' must be defined and cannot be null.`);
    if (value === null) throw new Error(`The parameter '${name}' cannot be null.`);
    return [];
  }
  if (mark !== '*') return [`${name}=${percentEncode(value)}`];
  // An empty list adds no pair at all. A falsy element keeps its place with an empty value: `['a',
  // 0]` gives `ids=a` and `ids=`.
  return (value as unknown[]).map((element) => `${name}=${element ? percentEncode(element) : ''}`);
}

/**
 * Puts a call's arguments into the address, the query and the body. A wrong argument throws before anything is sent.
 */
export function prepareRequest(baseUrl: string, operation: Operation, args: unknown[]): PreparedRequest {
  const given = operation.parameters
    .split(' ')
    .filter(Boolean)
    .map((parameter, index): Argument => {
      // The name matches as little as possible, which leaves a final "?" or "*" to the mark:
      // `types*` gives `types` and "*", `:body` gives an empty mark.
      const [, name, mark] = /^(.*?)([?*]?)$/.exec(parameter) ?? [];
      return { name, mark, value: args[index] };
    });
  const isInPath = ({ name }: Argument) => operation.path.includes(`{${name}}`);

  const path = given.filter(isInPath).reduce(placeInPath, operation.path);
  const query = given.filter((argument) => !isInPath(argument) && !argument.name.startsWith(':')).flatMap(queryPairs);
  const request: PreparedRequest = { url: baseUrl + path + (query.length > 0 ? `?${query.join('&')}` : '') };

  for (const { name, value } of given) {
    if (name === ':body') request.body = value;
    if (name !== ':file') continue;
    if (isMissing(value)) throw new Error("The parameter 'file' cannot be null.");
    request.file = value;
  }
  return request;
}
