import { useEffect } from 'react';

import { useCommonDispatch } from '@/core/store/hooks';
import { takeAcceptedCall } from './takeAcceptedCall';
import { startVisioAction } from './visioActions';

/**
 * Joins a call that the user accepted before the login. The inbox and the portal use this hook, because they open right
 * after the login.
 */
export function useAcceptedCall(): void {
  const dispatch = useCommonDispatch();
  useEffect(() => {
    const idConversation = dispatch(takeAcceptedCall());
    if (idConversation !== null) void dispatch(startVisioAction(idConversation));
  }, [dispatch]);
}
