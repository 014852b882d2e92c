import type { Middleware } from '@reduxjs/toolkit';

import type { RootState } from '@/shell/store/RootState';
import type { AccountId } from '../ids';
import { getAccount } from './currentAccount';
import type { AppDispatch } from './storeReference';

/** Makes a middleware that calls `react` each time another account is acted for. */
export const afterAccountChange =
  (react: (account: AccountId | null, dispatch: AppDispatch) => void): Middleware<object, RootState, AppDispatch> =>
  ({ dispatch, getState }) =>
  (next) =>
  (action) => {
    const before = getAccount(getState());
    const result = next(action);
    const account = getAccount(getState());
    if (String(before) !== String(account)) react(account, dispatch);
    return result;
  };
