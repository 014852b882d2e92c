/** The time during which answers are wanted: while a conversation, a draft, a picker or a patient is open. */
export interface Visit {
  isCurrent: () => boolean;
  /**
   * Gives the answer in `value`; null when the visit is over or `what` was asked again. A failure is dropped likewise.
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

/** For things visited one at a time, such as the open patient. `Details` is what a visit knows of its subject. */
export function createVisits<Details extends object = object>() {
  let last: (Details & Visit) | null = null;
  return {
    /** Begins a visit and ends the one before, whose late answers are dropped. */
    begin(details: Details): Details & Visit {
      last?.end();
      last = { ...details, ...createVisit() };
      return last;
    },
    getCurrent: () => (last?.isCurrent() ? last : null),
    end: () => last?.end(),
  };
}
