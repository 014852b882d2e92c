import { createAction, createAsyncThunk, type UnknownAction } from '@reduxjs/toolkit';

import type { RootState } from '@/shell/store/RootState';
import type { AppDispatch } from './storeReference';

interface ThunkTypes {
  state: RootState;
  dispatch: AppDispatch;
}

export interface ThunkAccess {
  dispatch: AppDispatch;
  getState: () => RootState;
}

export function createActionGenerator(prefix: string) {
  return <Payload = void>(name: string) => createAction<Payload>(`${prefix}/${name}`);
}

/** An asynchronous action that announces its phases as `pending`, then `fulfilled` or `rejected`. It never throws. */
export function createAsyncActionGenerator(prefix: string) {
  return <Argument = void, Result = void>(
    name: string,
    body: (argument: Argument, access: ThunkAccess) => Promise<Result> | Result,
  ) =>
    createAsyncThunk<Result, Argument, ThunkTypes>(`${prefix}/${name}`, async (argument, access) =>
      body(argument, access),
    );
}

export function createReplaceAction<Payload>(generator: ReturnType<typeof createActionGenerator>) {
  return generator<Payload>('replace');
}

/** Throws the error of a failed asynchronous action, for callers that must stop then. */
export function throwIfRejected(action: UnknownAction): void {
  const { meta, error } = action as { meta?: { requestStatus?: string }; error?: { message?: string } };
  if (meta?.requestStatus === 'rejected') throw new Error(error?.message);
}
