import { isEqualData } from '../keepUnchanged';
import { createVisit } from '../visit';
import type { AppThunk } from './storeReference';
import type { RootState } from '@/shell/store/RootState';

/** Describes one part of the store that comes from the server and can be reloaded at any moment. */
interface Kind<Question, Answer> {
  /** The question for the present state; null when nobody is connected. */
  getQuestion: (state: RootState) => Question | null;
  ask: (question: Question) => AppThunk<Promise<Answer>>;
  keep: (answer: Answer) => AppThunk;
  fail: (error: unknown) => AppThunk;
}

/**
 * Makes an action that loads this and keeps only the newest answer. If it is called again while the same request is
 * running, that answer is still shown and one more request follows.
 */
export function latestOnly<Question, Answer>({ getQuestion, ask, keep, fail }: Kind<Question, Answer>) {
  const answers = createVisit();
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
    /** Whether the user has logged out or opened something else while this was loading. */
    const hasChanged = () => !isEqualData(getQuestion(getState()), question);
    try {
      const answer = await answers.ask('newest', dispatch(ask(question)));
      if (!answer) return;
      open = null;
      if (hasChanged()) own.isOutdated = true;
      if (!own.isOutdated) dispatch(keep(answer.value));
    } catch (error) {
      open = null;
      if (hasChanged()) own.isOutdated = true;
      if (getQuestion(getState()) !== null) dispatch(fail(error));
    }
    if (own.isAskedAgain || own.isOutdated) await dispatch(load());
  };

  return {
    load,
    /**
     * For data that has just changed on the server: the answer to a running request is dropped, and the request is made
     * again.
     */
    outdate(): void {
      if (open) open.isOutdated = true;
    },
  };
}
