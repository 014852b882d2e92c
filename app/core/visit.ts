/** The time during which answers are wanted: an open conversation, a draft, a picker, an open patient. */
export interface Visit {
  isCurrent: () => boolean;
  /**
   * Gives the answer in `value`; null when the visit is over or the same thing was asked anew, and then a failure is
   * nobody's either.
   */
  ask: <Answer>(what: string, question: Promise<Answer>) => Promise<{ value: Answer } | null>;
  end: () => void;
}

/** With `readSubject`, the visit lasts only while that gives what it gives now: an identifier in the store, say. */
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

/** For what is visited one at a time. `Details` is what a visit knows of its subject. */
export function createVisits<Details extends object = object>() {
  let last: (Details & Visit) | null = null;
  return {
    /** Ends the visit before: whatever is still to come for it is dropped. */
    begin(details: Details): Details & Visit {
      last?.end();
      last = { ...details, ...createVisit() };
      return last;
    },
    getCurrent: () => (last?.isCurrent() ? last : null),
    end: () => last?.end(),
  };
}
