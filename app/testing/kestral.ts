import { DEFAULT_BUILD } from '@/platform/build/defaults';
import type { BuildSettings } from '@/platform/build/types';

/** Replaces `platform/build` by an edition that has every area; otherwise a test runs on the default edition. */
export const build: BuildSettings = { ...DEFAULT_BUILD, edition: 'KESTRAL', environment: 'INT' };
