/*
 * Finds the configuration of an environment by edition, then by environment code, then by calling
 * the function found there. The outer record must hold each edition code, which the compiler
 * checks. The inner keys are plain strings, so a code that the edition lacks, such as RECETTE for
 * KESTRAL, gives undefined at run time. A new environment needs its import, its entry here and a
 * row in the test table.
 */
import type { EditionCode } from '../types';
import { dantelDEV } from './dantel/DEV';
import { dantelFORMATION } from './dantel/FORMATION';
import { dantelINT } from './dantel/INT';
import { dantelPREPROD } from './dantel/PREPROD';
import { dantelPROD } from './dantel/PROD';
import { dantelQUALIF } from './dantel/QUALIF';
import { kestralDEV } from './kestral/DEV';
import { kestralFORMATION } from './kestral/FORMATION';
import { kestralINT } from './kestral/INT';
import { kestralPREPROD } from './kestral/PREPROD';
import { kestralPROD } from './kestral/PROD';
import { mirvoDEV } from './mirvo/DEV';
import { mirvoFORMATION } from './mirvo/FORMATION';
import { mirvoINT } from './mirvo/INT';
import { mirvoPREPROD } from './mirvo/PREPROD';
import { mirvoPROD } from './mirvo/PROD';
import { vorneDEV } from './vorne/DEV';
import { vorneINT } from './vorne/INT';
import { vornePROD } from './vorne/PROD';
import { vorneRECETTE } from './vorne/RECETTE';
import { zolvaDEV } from './zolva/DEV';
import { zolvaFORMATION } from './zolva/FORMATION';
import { zolvaINT } from './zolva/INT';
import { zolvaPREPROD } from './zolva/PREPROD';
import { zolvaPROD } from './zolva/PROD';
import type { EnvironmentConfig } from './types';

/** Functions, so that only the environment of this build is ever evaluated. */
export const ENVIRONMENTS: Record<EditionCode, Record<string, () => EnvironmentConfig>> = {
  VORNE: {
    // Repeated calls return the same object, so a change made to it by one caller would be seen by
    // the others.
    DEV: () => vorneDEV,
    INT: () => vorneINT,
    // VORNE alone has this code, and it has neither FORMATION nor PREPROD.
    RECETTE: () => vorneRECETTE,
    PROD: () => vornePROD,
  },
  KESTRAL: {
    // Has the same storage names as INT below.
    DEV: () => kestralDEV,
    INT: () => kestralINT,
    FORMATION: () => kestralFORMATION,
    PREPROD: () => kestralPREPROD,
    PROD: () => kestralPROD,
  },
  MIRVO: {
    DEV: () => mirvoDEV,
    INT: () => mirvoINT,
    FORMATION: () => mirvoFORMATION,
    PREPROD: () => mirvoPREPROD,
    PROD: () => mirvoPROD,
  },
  DANTEL: {
    DEV: () => dantelDEV,
    INT: () => dantelINT,
    // Has the same storage names as PROD below.
    FORMATION: () => dantelFORMATION,
    QUALIF: () => dantelQUALIF,
    PREPROD: () => dantelPREPROD,
    PROD: () => dantelPROD,
  },
  ZOLVA: {
    DEV: () => zolvaDEV,
    INT: () => zolvaINT,
    FORMATION: () => zolvaFORMATION,
    PREPROD: () => zolvaPREPROD,
    PROD: () => zolvaPROD,
  },
};
