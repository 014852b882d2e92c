import type { AppThunk } from '../../core/store/storeReference';
import { setConversationsList, setNbConvNonLus } from './messagerieSlice';

/** Loads the rows of the selected box. */
export const loadConversations = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { globalStatus, userConnectionInfos } = getState();
  if (!globalStatus.hasInternetConnection) return;
  if (!userConnectionInfos.canAccessRSP) dispatch(setConversationsList([]));
};

/** Loads the unread counters of the boxes. */
export const getCountConversationNonLusByMenu = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { globalStatus, userConnectionInfos } = getState();
  if (!globalStatus.hasInternetConnection) return;
  if (!userConnectionInfos.canAccessRSP) dispatch(setNbConvNonLus({}));
};
