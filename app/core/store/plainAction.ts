import { logError } from '@/platform/log';
import { createVisits } from '../visit';
import { fetchFailureAction } from './failureActions';
import { fetchRequestAction, fetchSuccessAction } from './globalStatusSlice';
import type { AppThunk } from './storeReference';

export type Outcome<Value = void> = { ok: true; value: Value } | { ok: false; error: unknown };

/** Thrown by an action's work to show its own message to the person, in place of `failure`. */
export class ShownError extends Error {}

interface Settings {
  /** Names the action in the log. */
  name: string;
  /** What the person reads when the work fails; without it the failure is only logged. */
  failure?: string | ((error: unknown) => string | undefined);
  /** Raises the app's busy flag while the work goes on. */
  isBusy?: boolean;
}

// Only the newest of these actions lowers the busy flag: the loader stays when an earlier one ends.
const busyTurns = createVisits();

/**
 * Makes an action that does a work and reports its failure. Dispatching it never throws: its result says how it went.
 */
export const plainAction =
  <Value>({ name, failure, isBusy }: Settings, work: AppThunk<Promise<Value>>): AppThunk<Promise<Outcome<Value>>> =>
  async (dispatch) => {
    const turn = isBusy ? busyTurns.begin({}) : null;
    if (turn) dispatch(fetchRequestAction());
    try {
      return { ok: true, value: await dispatch(work) };
    } catch (error) {
      const isShown = error instanceof ShownError;
      const message = isShown ? error.message : typeof failure === 'function' ? failure(error) : failure;
      // A `ShownError` may hold the server's own words, which don't belong in the log: its cause is logged instead.
      const cause = isShown ? error.cause : error;
      if (cause) logError(name, cause);
      if (message) await dispatch(fetchFailureAction({ message }));
      return { ok: false, error };
    } finally {
      if (turn?.isCurrent()) dispatch(fetchSuccessAction());
    }
  };

/** Gives the value of an action, or throws its error, so that a longer work stops when one of its steps has failed. */
export function valueOrThrow<Value>(outcome: Outcome<Value>): Value {
  if (!outcome.ok) throw outcome.error;
  return outcome.value;
}
