/** The refusal of a request, with the server's explanation. */
export class ApiError extends Error {
  /** The HTTP status of the answer, once it is known. */
  status?: number;

  constructor(
    readonly code: string,
    readonly date: string,
    readonly detail: string,
    /** The server's explanation, often JSON whose `Message` names the error. */
    readonly reason: string,
  ) {
    super('The server refused the request.');
    this.name = 'ApiError';
  }

  /** The server's name for the error, if it gives one. */
  get serverMessage(): unknown {
    try {
      const reason: unknown = JSON.parse(this.reason);
      return typeof reason === 'object' && reason !== null && 'Message' in reason ? reason.Message : undefined;
    } catch {
      return undefined;
    }
  }
}
