/** An answer that an operation didn't expect. Its text is kept as received: callers parse it for the server's message. */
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

  /** Goes by the flag, not by the class. */
  static isApiException(value: unknown): value is ApiException {
    return typeof value === 'object' && value !== null && 'isApiException' in value && value.isApiException === true;
  }
}
