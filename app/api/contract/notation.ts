/** An argument that travels as JSON in the body; every other argument has its place in the address. */
export class Body {
  constructor(readonly value: unknown) {}
}

export const BODY = new Body({ texte: 'Été & "co"', liste: [1, null], absent: undefined });

/** An argument that travels as the one part, "file", of a form. */
export const FILE = new Blob(['contenu'], { type: 'text/plain' });

type Kind = '200 JSON' | '201 JSON' | '200 text' | '201 text' | 'none' | 'file';

/**
 * Operation, arguments of a call, verb and address after the base, answer (with the "Accept" header where it isn't the
 * usual one of that answer), and the status that fails in a way of its own, with its message.
 *
 * An operation with optional parameters has a second line without them: what that one gives is required.
 */
export type Line = [
  operation: string,
  args: unknown[],
  request: string,
  answer: Kind | `${Kind} as ${string}`,
  special?: string,
];

/** By client key. */
export type SetCases = Record<string, { base: 'securedServices' | 'publicServices' | 'sso'; lines: Line[] }>;
