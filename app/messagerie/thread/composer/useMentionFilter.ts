import { useEffect, useState } from 'react';

import { type DisplayedPart, getMentionFilter } from './displayedParts.rules';

/** A burst of letters is looked at once. */
const REST = 20;

/** What is typed of a member's name behind an "@", null when nobody is being mentioned; and how to stop looking. */
export function useMentionFilter(parts: DisplayedPart[], cursor: number | null): [string | null, () => void] {
  const [filter, setFilter] = useState<string | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setFilter((shown) => getMentionFilter(parts, cursor, shown)), REST);
    return () => clearTimeout(timer);
  }, [parts, cursor]);
  return [filter, () => setFilter(null)];
}
