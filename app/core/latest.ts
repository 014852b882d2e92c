import { useEffect, useState } from 'react';

import { createVisits } from './visit';

export interface Latest {
  /**
   * Gives the answer in `value`, or null once a newer question was asked or the asker has closed.
   * A failure is thrown for the newest question only.
   */
  <Answer>(question: Promise<Answer>): Promise<{ value: Answer } | null>;
  /** Drops the answer of the question that is still open. */
  end(): void;
}

/** Keeps only the answer of the newest question, when answers may overtake each other. */
export function createLatest(): Latest {
  const visits = createVisits();
  const latest = <Answer>(question: Promise<Answer>) => visits.begin({}).ask('answer', question);
  return Object.assign(latest, { end: visits.end });
}

/** `createLatest` for a component: what it asked is dropped when it unmounts. */
export function useLatest(): Latest {
  const [latest] = useState(createLatest);
  useEffect(() => () => latest.end(), [latest]);
  return latest;
}
