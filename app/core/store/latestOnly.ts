import { isEqualData } from '../keepUnchanged';
import { createLatest } from '../latest';
import type { AppThunk } from './storeReference';
import type { RootState } from '@/shell/store/RootState';

/** Something of the store that comes from the server and may be asked for again at any moment. */
interface Kind<Question, Answer> {
  /** What would be asked now; null when nobody is connected. */
  getQuestion: (state: RootState) => Question | null;
  ask: (question: Question) => AppThunk<Promise<Answer>>;
  keep: (answer: Answer) => AppThunk;
  fail: (error: unknown) => AppThunk;
}

/**
 * Loads it so that only the answer of the latest question is kept. The same question asked again waits for the answer
 * under way and then goes out once more: events that follow each other quickly can't hold back what they announce.
 */
export function latestOnly<Question, Answer>({ getQuestion, ask, keep, fail }: Kind<Question, Answer>) {
  const latest = createLatest();
  let open: { question: Question; isAskedAgain: boolean; isOutdated: boolean } | null = null;

  const load = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const question = getQuestion(getState());
    if (question === null || !getState().globalStatus.hasInternetConnection) return;
    if (open && isEqualData(open.question, question)) {
      open.isAskedAgain = true;
      return;
    }
    const own = { question, isAskedAgain: false, isOutdated: false };
    open = own;
    try {
      const answer = await latest(dispatch(ask(question)));
      if (!answer) return;
      open = null;
      // The person may have turned to something else without a question, or have left.
      if (!isEqualData(getQuestion(getState()), question)) own.isOutdated = true;
      if (!own.isOutdated) dispatch(keep(answer.value));
    } catch (error) {
      open = null;
      if (getQuestion(getState()) !== null) dispatch(fail(error));
    }
    if (own.isAskedAgain || own.isOutdated) await dispatch(load());
  };

  return {
    load,
    /** The answer under way knows nothing of what has just changed: it is asked for again instead of being kept. */
    outdate(): void {
      if (open) open.isOutdated = true;
    },
  };
}
