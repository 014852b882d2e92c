import type { EditionConfig } from '../types';

export const vorne: EditionConfig = { featureToggle: {} };
