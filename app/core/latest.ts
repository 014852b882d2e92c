import { useEffect, useState } from 'react';

import { createVisits } from './visit';

export interface Latest {
  /**
   * Gives the answer in `value`, or null once a newer question was asked or the asker has closed.
   * A failure is thrown for the newest question only.
   */
  <Answer>(question: Promise<Answer>): Promise<{ value: Answer } | null>;
  /** Drops the question that is still open. */
  end(): void;
}

/** Of questions that may overtake each other, only the newest gets its answer. */
export function createLatest(): Latest {
  const visits = createVisits();
  const latest = <Answer>(question: Promise<Answer>) => visits.begin({}).ask('answer', question);
  return Object.assign(latest, { end: visits.end });
}

/** For a screen: what it asked is dropped when it closes. */
export function useLatest(): Latest {
  const [latest] = useState(createLatest);
  useEffect(() => () => latest.end(), [latest]);
  return latest;
}
