import { useEffect } from 'react';

import { useCommonDispatch } from '@/core/store/hooks';
import { takeAcceptedCall } from './takeAcceptedCall';
import { startVisioAction } from './visioActions';

/** Joins the call that was accepted before the login. For the first screens after it. */
export function useAcceptedCall(): void {
  const dispatch = useCommonDispatch();
  useEffect(() => {
    const idConversation = dispatch(takeAcceptedCall());
    if (idConversation !== null) void dispatch(startVisioAction(idConversation));
  }, [dispatch]);
}
