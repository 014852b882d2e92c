import { DEFAULT_BUILD } from './defaults';
import type { BuildSettings } from './types';

export type { BuildSettings } from './types';

declare global {
  /** The server that serves the page writes these settings into it. */
  var __KALYRA_BUILD__: Partial<BuildSettings> | undefined;
}

export const build: BuildSettings = { ...DEFAULT_BUILD, ...globalThis.__KALYRA_BUILD__ };
