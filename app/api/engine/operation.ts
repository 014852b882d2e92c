export type Verb = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** What a success gives; a status of 200 or 204 that the kind doesn't name gives null. */
type AnswerKind = '200 JSON' | '201 JSON' | '200 text' | '201 text' | 'none' | 'file';

/** Statuses that an operation raises with a message of its own, before the general rules. */
type SpecialStatus = 204 | 400 | 401 | 404;

export interface OperationDetails {
  answer?: AnswerKind;
  special?: SpecialStatus;
  /** Replaces the "Accept" that goes with the answer's kind. */
  accept?: string;
}

/** Anything that can be called: its parameters and result type an operation. */
export type Signature = (...args: never[]) => unknown;

export interface Operation<F extends Signature = Signature> extends OperationDetails {
  verb: Verb;
  path: string;
  /**
   * The arguments in call order, separated by blanks. A name that the path holds between braces goes there, the
   * others into the query: `name` required, `name?` optional, `name*` a list. `:body` is sent as JSON, `:file` as the
   * "file" part of a form.
   */
  parameters: string;
  /** Only for the compiler: which arguments the operation takes and what it gives. */
  signature?: F;
}

export function operation<F extends Signature>(
  verb: Verb,
  path: string,
  parameters = '',
  details: OperationDetails = {},
): Operation<F> {
  return { verb, path, parameters, ...details };
}
