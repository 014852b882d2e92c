import type { Id } from '@/core/ids';
import type { AppThunk } from '@/core/store/storeReference';
import { forgetTeleconsult, setCallIdConversation } from './visioSlice';

/**
 * Gives the conversation of a call that was accepted before the login, and forgets it: the inbox and the portal open
 * together, and only one of them may join.
 */
export const takeAcceptedCall = (): AppThunk<Id | null> => (dispatch, getState) => {
  const { callIdConversation } = getState().visio;
  if (callIdConversation === null) return null;
  dispatch(setCallIdConversation(null));
  // If a teleconsultation also waits for the login, it is dropped: its screen would cover this call.
  dispatch(forgetTeleconsult());
  return callIdConversation;
};
