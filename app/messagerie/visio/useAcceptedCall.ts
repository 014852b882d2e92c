import { useEffect } from 'react';

import { isConfirmed } from '@/core/GenericFunctions';
import { useCommonDispatch } from '@/core/store/hooks';
import type { AppThunk } from '@/core/store/storeReference';
import { takeAcceptedCall } from './takeAcceptedCall';
import { startVisioAction } from './visioActions';

const OVER = { title: 'Cet appel date de plus de 5 minutes. Rappeler ?', option: 'Rappeler' };

const joinAcceptedCall = (): AppThunk<Promise<void>> => async (dispatch) => {
  const call = dispatch(takeAcceptedCall());
  if (call && (!call.isOver || (await isConfirmed(OVER)))) await dispatch(startVisioAction(call.idConversation));
};

/**
 * Joins a call that the user accepted before the login, and asks first if it is over by now. The inbox and the portal
 * use this hook, because they open right after the login.
 */
export function useAcceptedCall(): void {
  const dispatch = useCommonDispatch();
  useEffect(() => void dispatch(joinAcceptedCall()), [dispatch]);
}
