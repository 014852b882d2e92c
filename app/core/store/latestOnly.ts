import { isEqualData } from '../keepUnchanged';
import { createLatest } from '../latest';
import type { AppThunk } from './storeReference';
import type { RootState } from '@/shell/store/RootState';

/** How to load one thing of the store that comes from the server and may be asked for again at any moment. */
interface Kind<Question, Answer> {
  /** The question for the present state; null when nobody is connected. */
  getQuestion: (state: RootState) => Question | null;
  ask: (question: Question) => AppThunk<Promise<Answer>>;
  keep: (answer: Answer) => AppThunk;
  fail: (error: unknown) => AppThunk;
}

/**
 * Makes an action that loads this and keeps only the answer of the latest question. If the same question is asked again
 * while its answer is under way, one more request follows that answer: quick events can't delay what they announce.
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
      // The answer is outdated if the person has logged out or turned to something else meanwhile.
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
    /** Tells that the server's data has just changed: an answer under way is not kept but asked for again. */
    outdate(): void {
      if (open) open.isOutdated = true;
    },
  };
}
