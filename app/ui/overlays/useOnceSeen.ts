import { useState } from 'react';

import { GLANCE } from '@/platform/alert/glance';

/**
 * For something that opens by itself: gives a function that runs an answer to it, unless the touch came so early that it
 * was meant for what has just been covered.
 */
export function useOnceSeen(): (answer: () => void) => void {
  const [shownAt] = useState(() => Date.now());
  return (answer) => {
    if (Date.now() - shownAt >= GLANCE) answer();
  };
}
