import type { UnknownAction } from '@reduxjs/toolkit';

import type { AppDispatch, AppThunk } from '@/core/store/storeReference';
import type { RootState } from '@/shell/store/RootState';
import { envoiMessageSlice, updateNonEnvoye } from './envoiMessageSlice';

/**
 * Binds a work to the present draft. If its conversation is left and the draft is kept, the work and all that it
 * dispatches go on with that draft, and never touch the draft of the conversation opened next.
 */
export const inOwnBrouillon =
  <Result>(work: AppThunk<Result>): AppThunk<Result> =>
  (dispatch, getState, extra) => {
    const { envoiMessage, userConnectionInfos } = getState();
    const findWaiting = () => {
      const waiting = getState().envoiMessage.nonEnvoyes[envoiMessage.owner ?? ''];
      return waiting?.idBrouillon === envoiMessage.idBrouillon ? { ...waiting, nonEnvoyes: {} } : undefined;
    };

    const getOwnState = (): RootState => {
      const waiting = findWaiting();
      // The author stays the one of the kept draft, even if another account's inbox was opened.
      return waiting ? { ...getState(), userConnectionInfos, envoiMessage: waiting } : getState();
    };
    const dispatchOwn = ((action: UnknownAction | AppThunk<unknown>) => {
      if (typeof action === 'function') return action(dispatchOwn, getOwnState, extra);
      const waiting = action.type.startsWith(`${envoiMessageSlice.name}/`) && findWaiting();
      if (!waiting) return dispatch(action);
      const { nonEnvoyes: _, ...changed } = envoiMessageSlice.reducer(waiting, action);
      return dispatch(updateNonEnvoye(changed));
    }) as AppDispatch;

    return work(dispatchOwn, getOwnState, extra);
  };
