import { useState } from 'react';

import { GLANCE } from '@/platform/alert/glance';
import { readClock } from '@/platform/alert/readClock';

/**
 * For something that opens by itself: gives a function that runs an answer to it, unless the touch came so early that it
 * was meant for what has just been covered.
 */
export function useOnceSeen(): (answer: () => void) => void {
  const [shownAt] = useState(readClock);
  return (answer) => {
    if (readClock() - shownAt >= GLANCE) answer();
  };
}
