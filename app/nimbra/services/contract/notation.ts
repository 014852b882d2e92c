/**
 * A call and the request that the coordination platform expects for it: the method, its arguments, the verb with the
 * address after the base (its query decoded), and the body if there is one.
 */
type Line = [method: string, given: unknown[], request: string, body?: unknown];

/** The expected requests of a service, grouped by what its methods resolve with. */
export interface Contract {
  /** The service's folder, if it isn't `services`. */
  room?: string;
  /** The methods that serve the connected professional himself. All others serve the account acted for. */
  own?: string[];
  response?: Line[];
  body?: Line[];
}

/** Makes a record in which each field holds its own name, so that swapped fields are noticed. */
export const named = (names: string): Record<string, string> =>
  Object.fromEntries(names.split(' ').map((name) => [name, name]));

/** The body that is sent for such a record, when its keys begin in lower case. */
export const lowered = (names: string): Record<string, string> =>
  Object.fromEntries(names.split(' ').map((name) => [name[0].toLowerCase() + name.slice(1), name]));
