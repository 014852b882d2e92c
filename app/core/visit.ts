/**
 * A visit begins when the user opens something, such as a conversation or a patient's record, and ends when he leaves
 * it. Answers that arrive later are dropped.
 */
export interface Visit {
  isCurrent: () => boolean;
  /**
   * Waits for the answer to a request and returns it in `value`. Returns null if the visit has ended or the same `what`
   * was requested again; an error is then ignored too.
   */
  ask: <Answer>(what: string, question: Promise<Answer>) => Promise<{ value: Answer } | null>;
  end: () => void;
}

/** Begins a visit. With `readSubject`, it ends as soon as that function returns another value than at the start. */
export function createVisit(readSubject?: () => unknown): Visit {
  const subject = readSubject?.();
  const newest = new Map<string, symbol>();
  let isOver = false;
  const isCurrent = () => !isOver && readSubject?.() === subject;

  return {
    isCurrent,
    async ask(what, question) {
      const own = Symbol(what);
      newest.set(what, own);
      const isWanted = () => isCurrent() && newest.get(what) === own;
      try {
        const value = await question;
        return isWanted() ? { value } : null;
      } catch (error) {
        if (isWanted()) throw error;
        return null;
      }
    },
    end() {
      isOver = true;
    },
  };
}

/**
 * Makes visits of which only one is open at a time, such as those to a patient's record. `Details` is the data stored
 * with a visit.
 */
export function createVisits<Details extends object = object>() {
  let last: (Details & Visit) | null = null;
  return {
    /** Begins a visit and ends the one before: its late answers are dropped. */
    begin(details: Details): Details & Visit {
      last?.end();
      last = { ...details, ...createVisit() };
      return last;
    },
    getCurrent: () => (last?.isCurrent() ? last : null),
    end: () => last?.end(),
  };
}
