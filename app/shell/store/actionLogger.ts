import type { Middleware } from '@reduxjs/toolkit';

import { describeError, log, logDevelopment } from '@/platform/log';

const SECRETS = new Set(['password', 'codeActivation', 'kestralAuthToken', 'token']);
/** Fields with the contents of files, which would fill the log. */
const CONTENTS = new Set(['ContenuFichierTravail', 'formulairePellowPDF', 'base64', 'documentFetched']);

/** A copy without secrets, for the log of a development build. */
function masked(value: unknown): unknown {
  // An HTTP error holds the body of its request as one text, in which no field name would reveal a password.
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

/** One action carries a secret as its whole payload, under no field name. */
function describe(action: unknown): unknown {
  const { type, payload } = action as { type?: string; payload?: unknown };
  if (type?.endsWith('/setKestralAuthToken') && payload) return { type, payload: '***' };
  return masked(action);
}

/**
 * Logs every action, before any other middleware. Released apps log only its type: states hold names, numbers
 * and messages of patients.
 */
export const actionLogger: Middleware = (store) => (next) => (action) => {
  // A thunk has no type: the actions that it dispatches are logged instead.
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
