import { createSelectorCreator, lruMemoize } from '@reduxjs/toolkit';

import type { RootState } from '@/shell/store/RootState';

/** Makes selectors that keep their last result while their inputs are the same records. */
export const createAppSelector = createSelectorCreator({
  memoize: lruMemoize,
  argsMemoize: lruMemoize,
}).withTypes<RootState>();

export function pickProperties<T extends object, K extends keyof T>(record: T, names: readonly K[]): Pick<T, K> {
  return Object.fromEntries(names.map((name) => [name, record[name]])) as Pick<T, K>;
}

export const getFeaturesSelector = (state: RootState) => state.globalStatus.toggleFeatureFromServeur;
export const getConfigurationFrontSelector = (state: RootState) => state.globalStatus.configurationFrontFromServeur;
