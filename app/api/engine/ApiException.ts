/**
 * Thrown for an answer that an operation didn't expect. `response` stays as received: callers parse it
 * for the server's message.
 */
export class ApiException extends Error {
  readonly isApiException = true;
  readonly result = null;

  constructor(
    message: string,
    readonly status: number,
    readonly response: string,
    readonly headers: Record<string, string>,
  ) {
    super(message);
    this.name = 'ApiException';
  }

  /** Recognises the error by its flag rather than by its class. */
  static isApiException(value: unknown): value is ApiException {
    return typeof value === 'object' && value !== null && 'isApiException' in value && value.isApiException === true;
  }
}
