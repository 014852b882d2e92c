import type { ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';

import type { RootState } from '@/shell/store/RootState';
import { createSlot } from '../slot';

export type AppDispatch = ThunkDispatch<RootState, undefined, UnknownAction>;
export type AppThunk<Result = void> = ThunkAction<Result, RootState, undefined, UnknownAction>;

export interface AppStore {
  dispatch: AppDispatch;
  getState: () => RootState;
}

const slot = createSlot<AppStore>('the store');

/** The shell registers the store here as soon as it exists. */
export const registerStore = slot.fill;

/** The store, for code outside components. */
export const store: AppStore = {
  getState: () => slot.read().getState(),
  dispatch: ((action: UnknownAction) => slot.read().dispatch(action)) as AppDispatch,
};
