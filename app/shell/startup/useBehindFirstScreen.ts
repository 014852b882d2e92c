import { useEffect, useState } from 'react';

import type * as behindFirstScreen from '../behindFirstScreen';

export type Rest = typeof behindFirstScreen;

const A_MOMENT = 300;

/**
 * Loads the part of the app that the first screen doesn't need. A failure shows the page that offers to start again.
 */
export function useBehindFirstScreen(isDrawn: boolean): Rest | undefined {
  const [rest, setRest] = useState<Rest>();

  useEffect(() => {
    if (!isDrawn) return;
    const load = async () => {
      const loaded = await import('../behindFirstScreen');
      loaded.connectAreas();
      setRest(loaded);
    };
    load().catch((error: unknown) => {
      setRest(() => {
        throw error;
      });
    });
  }, [isDrawn]);

  useEffect(() => {
    if (!rest) return undefined;
    const timer = setTimeout(() => rest.prepareHome(), A_MOMENT);
    return () => clearTimeout(timer);
  }, [rest]);

  return rest;
}
