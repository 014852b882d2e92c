import { CALL_TIME } from '@/auth/notifications/notificationTypes';
import type { Id } from '@/core/ids';
import type { AppThunk } from '@/core/store/storeReference';
import { forgetTeleconsult, setCallIdConversation } from './visioSlice';

interface AcceptedCall {
  idConversation: Id;
  /** The login came too late: joining the call would start a new one. */
  isOver: boolean;
}

/**
 * Gives the call that was accepted before the login, and forgets it: the inbox and the portal open together, and only
 * one of them may join.
 */
export const takeAcceptedCall = (): AppThunk<AcceptedCall | null> => (dispatch, getState) => {
  const { callIdConversation, callAcceptedAt } = getState().visio;
  if (callIdConversation === null) return null;
  dispatch(setCallIdConversation(null));
  // If a teleconsultation also waits for the login, it is dropped: its screen would cover this call.
  dispatch(forgetTeleconsult());
  return { idConversation: callIdConversation, isOver: callAcceptedAt < Date.now() - CALL_TIME };
};
