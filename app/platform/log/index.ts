/** What a log line may carry: identifiers, counts and states, never a name, a text, a token or a certificate. */
export type LogFacts = Record<string, string | number | boolean | null | undefined>;

interface Described {
  name?: unknown;
  code?: unknown;
  status?: unknown;
  response?: { status?: unknown } | string;
  config?: { url?: unknown };
}

function pathOf(url: unknown): string | undefined {
  if (typeof url !== 'string') return undefined;
  return url.replace(/^[a-z]+:\/\/[^/]*/i, '').replace(/[?#].*$/, '');
}

/**
 * What a log line says of an error. Errors of the HTTP library hold headers, body and the full address: only what
 * identifies the request is kept.
 */
export function describeError(error: unknown): LogFacts {
  if (typeof error !== 'object' || error === null) return { name: typeof error };
  const { name, code, status, response, config } = error as Described;
  const answered = typeof response === 'object' ? response?.status : undefined;
  return {
    name: typeof name === 'string' ? name : 'Error',
    code: typeof code === 'string' || typeof code === 'number' ? code : undefined,
    status: Number(status ?? answered) || undefined,
    path: pathOf(config?.url),
  };
}

export function log(event: string, facts?: LogFacts): void {
  if (facts) console.log(event, JSON.stringify(facts));
  else console.log(event);
}

export function logWarning(event: string, facts?: LogFacts): void {
  console.warn(event, JSON.stringify(facts ?? {}));
}

export function logError(event: string, error?: unknown): void {
  console.error(event, JSON.stringify(describeError(error)));
}

/** For a work that nobody waits for: `work().catch(logFailure('work'))`. */
export const logFailure =
  (event: string) =>
  (error: unknown): void =>
    logError(event, error);

/** Logs in development builds only: the action logger shows whole states there. */
export function logDevelopment(event: string, details: unknown): void {
  if (__DEV__) console.log(event, details);
}
