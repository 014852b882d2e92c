import type { AppThunk } from '@/core/store/storeReference';
import { createVisit } from '@/core/visit';
import type { RootState } from '@/shell/store/RootState';
import { setFetchDocEnd, setFetchDocStart } from './envoiMessageSlice';

/** Returns a function that tells later whether the present draft is still the current one. */
export function followBrouillon(getState: () => RootState): () => boolean {
  return createVisit(() => getState().envoiMessage.idBrouillon).isCurrent;
}

/** Does work on an attachment, and keeps the message from being sent until it is done. */
export const whileFetchingDoc =
  <Result>(work: () => Promise<Result>): AppThunk<Promise<Result>> =>
  async (dispatch, getState) => {
    const isCurrent = followBrouillon(getState);
    dispatch(setFetchDocStart());
    try {
      return await work();
    } finally {
      if (isCurrent()) dispatch(setFetchDocEnd());
    }
  };
