/**
 * One call as the coordination platform expects it: the method, its arguments, the verb with the address after the
 * base (its query decoded), and the body if there is one.
 */
type Line = [method: string, given: unknown[], request: string, body?: unknown];

/** The lines of one service, by what their methods resolve. */
export interface Contract {
  /** The service's folder, where it isn't `services`. */
  room?: string;
  response?: Line[];
  body?: Line[];
}

/** A record whose every field holds its own name, so that two swapped fields show. */
export const named = (names: string): Record<string, string> =>
  Object.fromEntries(names.split(' ').map((name) => [name, name]));

/** What goes out for such a record under keys that begin in lower case. */
export const lowered = (names: string): Record<string, string> =>
  Object.fromEntries(names.split(' ').map((name) => [name[0].toLowerCase() + name.slice(1), name]));
