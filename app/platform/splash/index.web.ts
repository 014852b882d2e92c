import type { Splash } from './types';

/** A page has no splash screen: the empty page is all there is. */
export const splash: Splash = {
  keep: async () => false,
  hide: async () => undefined,
};
