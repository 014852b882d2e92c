/** What the server said when it refused a request. */
export class ApiError extends Error {
  /** Of the answer, once it is known. */
  status?: number;

  constructor(
    readonly code: string,
    readonly date: string,
    readonly detail: string,
    /** Often JSON whose `Message` names the error. */
    readonly reason: string,
  ) {
    super('The server refused the request.');
    this.name = 'ApiError';
  }

  /** The name that the back end gives the error, if it gives one. */
  get serverMessage(): unknown {
    try {
      const reason: unknown = JSON.parse(this.reason);
      return typeof reason === 'object' && reason !== null && 'Message' in reason ? reason.Message : undefined;
    } catch {
      return undefined;
    }
  }
}
