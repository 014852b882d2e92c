import { useEffect, useState } from 'react';

import { createVisits } from './visit';

export interface Latest {
  /**
   * Returns the answer in `value`, or null if a newer request was made or `end` was called. Only the newest request can
   * throw.
   */
  <Answer>(question: Promise<Answer>): Promise<{ value: Answer } | null>;
  /** Drops the answer to the request that is still running. */
  end(): void;
}

/** Keeps only the answer to the newest request, because an older one may arrive later. */
export function createLatest(): Latest {
  const visits = createVisits();
  const latest = <Answer>(question: Promise<Answer>) => visits.begin({}).ask('answer', question);
  return Object.assign(latest, { end: visits.end });
}

/** `createLatest` for a component: answers that arrive after it has unmounted are dropped. */
export function useLatest(): Latest {
  const [latest] = useState(createLatest);
  useEffect(() => () => latest.end(), [latest]);
  return latest;
}
