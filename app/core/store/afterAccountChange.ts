import type { Middleware } from '@reduxjs/toolkit';

import type { RootState } from '@/shell/store/RootState';
import type { AccountId } from '../ids';
import type { AppDispatch } from './storeReference';

/** Makes a middleware that calls `react` each time another account is acted for. */
export const afterAccountChange =
  (react: (account: AccountId | null, dispatch: AppDispatch) => void): Middleware<object, RootState, AppDispatch> =>
  ({ dispatch, getState }) =>
  (next) =>
  (action) => {
    const getAccount = () => getState().userConnectionInfos.idTechPsIdentifie;
    const before = getAccount();
    const result = next(action);
    if (String(before) !== String(getAccount())) react(getAccount(), dispatch);
    return result;
  };
