import { DEFAULT_BUILD } from '@/platform/build/defaults';
import type { BuildSettings } from '@/platform/build/types';

/** In place of `platform/build`: the edition with every area. Without it a test runs on the default one. */
export const build: BuildSettings = { ...DEFAULT_BUILD, edition: 'KESTRAL', environment: 'INT' };
