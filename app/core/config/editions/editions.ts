import type { EditionCode } from '../types';
import { dantel } from './dantel';
import { kestral } from './kestral';
import { mirvo } from './mirvo';
import type { EditionConfig } from './types';
import { vorne } from './vorne';
import { zolva } from './zolva';

/** Functions, so that only the edition of this build is ever evaluated. */
export const EDITIONS: Record<EditionCode, () => EditionConfig> = {
  VORNE: () => vorne,
  KESTRAL: () => kestral,
  MIRVO: () => mirvo,
  DANTEL: () => dantel,
  ZOLVA: () => zolva,
};
