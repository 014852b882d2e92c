import type { UnknownAction } from '@reduxjs/toolkit';

import type { AppDispatch, AppThunk } from '@/core/store/storeReference';
import type { RootState } from '@/shell/store/RootState';
import { envoiMessageSlice, updateNonEnvoye } from './envoiMessageSlice';

/**
 * Ties work to the draft of this moment. While that draft waits among the unsent ones, the work and all that it
 * dispatches go on reading and changing it, and never the draft of the conversation opened meanwhile.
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
      // Its author stays the same when another inbox was opened.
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
