import { useEffect, useState } from 'react';

import type * as behindFirstScreen from '../behindFirstScreen';

export type Rest = typeof behindFirstScreen;

/** Fetches what the first screen doesn't need. A failure ends on the page that offers to start again. */
export function useBehindFirstScreen(isDrawn: boolean): Rest | undefined {
  const [rest, setRest] = useState<Rest>();

  useEffect(() => {
    if (!isDrawn) return;
    import('../behindFirstScreen').then(setRest, (error: unknown) => {
      setRest(() => {
        throw error;
      });
    });
  }, [isDrawn]);

  return rest;
}
