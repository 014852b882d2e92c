import type { Middleware } from '@reduxjs/toolkit';

import { describeError, log, logDevelopment } from '@/platform/log';

const SECRETS = new Set(['password', 'codeActivation', 'kestralAuthToken', 'token']);
/** Fields that hold the contents of files. */
const CONTENTS = new Set(['ContenuFichierTravail', 'formulairePellowPDF', 'base64', 'documentFetched']);

/** A copy that may be written to the log of a development build. */
function masked(value: unknown): unknown {
  // An HTTP error holds its request, whose body is one text: no field name tells a password in it.
  if (value instanceof Error) return describeError(value);
  if (Array.isArray(value)) return value.map(masked);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, entry]: [string, unknown]) => {
      if (SECRETS.has(name) && entry) return [name, '***'];
      if (CONTENTS.has(name) && entry) return [name, '(contents)'];
      return [name, name === 'error' && entry ? describeError(entry) : masked(entry)];
    }),
  );
}

/** The action that sets one secret carries it as its whole payload. */
function describe(action: unknown): unknown {
  const { type, payload } = action as { type?: string; payload?: unknown };
  if (type?.endsWith('/setKestralAuthToken') && payload) return { type, payload: '***' };
  return masked(action);
}

/** First in the chain. Released apps write an action's type only: states hold names, numbers and messages of patients. */
export const actionLogger: Middleware = (store) => (next) => (action) => {
  // An operation without a type shows through what it dispatches.
  if (typeof action === 'function') return next(action);
  const { type } = action as { type: string };
  if (!__DEV__) {
    log(type);
    return next(action);
  }
  const before = store.getState() as unknown;
  const result = next(action);
  logDevelopment(type, { action: describe(action), before: masked(before), after: masked(store.getState()) });
  return result;
};
