import { DEFAULT_BUILD } from './defaults';
import type { BuildSettings } from './types';

export type { BuildSettings } from './types';

declare global {
  /** Written into the page by the server that hands it out. */
  var __KALYRA_BUILD__: Partial<BuildSettings> | undefined;
}

export const build: BuildSettings = { ...DEFAULT_BUILD, ...globalThis.__KALYRA_BUILD__ };
