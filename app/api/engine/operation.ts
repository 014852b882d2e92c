export type Verb = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** The status and content of a successful answer. An answer of 200 or 204 that doesn't fit gives null. */
type AnswerKind = '200 JSON' | '201 JSON' | '200 text' | '201 text' | 'none' | 'file';

/** A status for which an operation throws an error with its own message. */
type SpecialStatus = 204 | 400 | 401 | 404;

export interface OperationDetails {
  answer?: AnswerKind;
  special?: SpecialStatus;
  /** Replaces the usual "Accept" header for this kind of answer. */
  accept?: string;
  /** The names of the answer's lists, one of which must be there if it holds any. */
  lists?: string[];
  /** The answer contains whole files, which may take long to arrive. */
  hasFiles?: true;
}

/** A function type that describes an operation's parameters and result. */
export type Signature = (...args: never[]) => unknown;

export interface Operation<F extends Signature = Signature> extends OperationDetails {
  verb: Verb;
  path: string;
  /**
   * The arguments in call order, separated by blanks. A name that the path holds in braces is written there, the
   * others into the query: `name` is required, `name?` optional, `name*` a list. `:body` is sent as JSON, `:file` as
   * the "file" part of a form.
   */
  parameters: string;
  /** Never set: it only carries the operation's types for the compiler. */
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
