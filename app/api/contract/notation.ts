/** An argument that is sent as JSON in the body; every other argument is part of the address. */
export class Body {
  constructor(readonly value: unknown) {}
}

export const BODY = new Body({ texte: 'Été & "co"', liste: [1, null], absent: undefined });

/** An argument that is sent as the only part, "file", of a form. */
export const FILE = new Blob(['contenu'], { type: 'text/plain' });

type Kind = '200 JSON' | '201 JSON' | '200 text' | '201 text' | 'none' | 'file';

/**
 * One call of an operation: its name, its arguments, the verb and address after the base, the kind of answer (with the
 * "Accept" header if it isn't the usual one for that kind), and the status that fails with a message of its own. An
 * operation with optional parameters has a second line, with its required arguments only.
 */
export type Line = [
  operation: string,
  args: unknown[],
  request: string,
  answer: Kind | `${Kind} as ${string}`,
  special?: string,
];

/** The lines of each client, by its key. */
export type SetCases = Record<string, { base: 'securedServices' | 'publicServices' | 'sso'; lines: Line[] }>;
