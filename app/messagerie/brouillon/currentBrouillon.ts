import type { AppThunk } from '@/core/store/storeReference';
import { createVisit } from '@/core/visit';
import type { RootState } from '@/shell/store/RootState';
import { setFetchDocEnd, setFetchDocStart } from './envoiMessageSlice';

/** Tells later whether the message of this moment is still the one being written. */
export function followBrouillon(getState: () => RootState): () => boolean {
  return createVisit(() => getState().envoiMessage.idBrouillon).isCurrent;
}

/** The message can't leave while this work goes on for one of its attachments. */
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
