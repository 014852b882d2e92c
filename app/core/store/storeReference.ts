import type { ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';

import type { RootState } from '@/shell/store/RootState';

export type AppDispatch = ThunkDispatch<RootState, undefined, UnknownAction>;
export type AppThunk<Result = void> = ThunkAction<Result, RootState, undefined, UnknownAction>;

export interface AppStore {
  dispatch: AppDispatch;
  getState: () => RootState;
}

let current: AppStore | undefined;

/** The shell hands in the one store as soon as it exists. */
export function registerStore(store: AppStore): void {
  current = store;
}

/** The store, for code outside components. */
export const store: AppStore = {
  getState: () => existing().getState(),
  dispatch: ((action: UnknownAction) => existing().dispatch(action)) as AppDispatch,
};

function existing(): AppStore {
  if (!current) throw new Error('The store does not exist yet.');
  return current;
}
