import { logError } from '@/platform/log';
import { createVisits } from '../visit';
import { fetchFailureAction } from './failureActions';
import { fetchRequestAction, fetchSuccessAction } from './globalStatusSlice';
import type { AppThunk } from './storeReference';

export type Outcome<Value = void> = { ok: true; value: Value } | { ok: false; error: unknown };

/** Thrown by a work that knows better what to tell the person: its message is shown in place of `failure`. */
export class ShownError extends Error {}

interface Settings {
  /** Stands in the log beside the error. */
  name: string;
  /** What the person reads when the work fails; without it the failure is only logged. */
  failure?: string | ((error: unknown) => string | undefined);
  /** Raises the app's busy flag while the work goes on. */
  isBusy?: boolean;
}

// The action that raised the flag last lowers it: one that was overtaken leaves the loader to its successor.
const busyTurns = createVisits();

/** Does a work and reports its failure. Dispatching it never fails: the outcome tells how it went. */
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
      // A shown message may be the server's own words, which don't belong in the log.
      const cause = isShown ? error.cause : error;
      if (cause) logError(name, cause);
      if (message) await dispatch(fetchFailureAction({ message }));
      return { ok: false, error };
    } finally {
      if (turn?.isCurrent()) dispatch(fetchSuccessAction());
    }
  };

/** For a step of a longer work, which must stop when the step has failed. */
export function valueOrThrow<Value>(outcome: Outcome<Value>): Value {
  if (!outcome.ok) throw outcome.error;
  return outcome.value;
}
