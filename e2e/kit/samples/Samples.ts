import type { ComponentType } from 'react';

/** The components of one folder of the kit, each shown under its name. */
export interface Samples {
  title: string;
  items: Record<string, ComponentType>;
}
