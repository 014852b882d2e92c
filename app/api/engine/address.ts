/*
 * Turns an operation's path and its space-separated parameter list into an address, a body and a
 * file. Arguments match parameters by position, and the query keeps the order of the list.
 */
import type { Operation } from './operation';

export interface PreparedRequest {
  url: string;
  body?: unknown;
  file?: unknown;
}

function textOf(value: unknown): string {
  return encodeURIComponent(String(value));
}

/** Places an operation's arguments; a wrong one throws here, before anything is sent. */
export function prepareRequest(baseUrl: string, { path, parameters }: Operation, args: unknown[]): PreparedRequest {
  const request: PreparedRequest = { url: '' };
  let address = path;
  const query: string[] = [];
  let isFileMissing = false;

  parameters.split(' ').forEach((parameter, index) => {
    // An empty list still splits into one empty string.
    if (!parameter) return;
    const value = args[index];
    const name = parameter.replace(/[?*]$/, '');
    const isOptional = parameter.endsWith('?');

    if (parameter === ':body') {
      // Not checked: a null body is passed on.
      request.body = value;
    } else if (parameter === ':file') {
      request.file = value;
      isFileMissing = value === null || value === undefined;
    } else if (path.includes(`{${name}}`)) {
      if (value !== null && value !== undefined) address = address.replace(`{${name}}`, () => textOf(value));
      else if (isOptional) address = address.replace(`/{${name}}`, '');
      else throw new Error(`The parameter '${name}' must be defined.`);
    } else if (value === null || value === undefined) {
      // Undefined leaves an optional query parameter out, but null is refused even then.
      if (!isOptional) throw new Error(`The parameter '${name}' must be defined and cannot be null.`);
      if (value === null) throw new Error(`The parameter '${name}' cannot be null.`);
    } else if (parameter.endsWith('*')) {
      // The name is repeated for each element: "ps-9" and "ps-10" give `ids=ps-9&ids=ps-10`.
      for (const element of value as unknown[]) query.push(`${name}=${element ? textOf(element) : ''}`);
    } else {
      query.push(`${name}=${textOf(value)}`);
    }
  });
  // Thrown after the loop, so a missing parameter listed after the file is reported first.
  if (isFileMissing) throw new Error("The parameter 'file' cannot be null.");

  request.url = baseUrl + address + (query.length > 0 ? `?${query.join('&')}` : '');
  return request;
}
