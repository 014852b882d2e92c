import { useEffect } from 'react';

import { useCommonDispatch } from '@/core/store/hooks';
import { takeAcceptedCall } from './takeAcceptedCall';
import { startVisioAction } from './visioActions';

/** For the first screens after a login: joins the call that was picked up before it. */
export function useAcceptedCall(): void {
  const dispatch = useCommonDispatch();
  useEffect(() => {
    const idConversation = dispatch(takeAcceptedCall());
    if (idConversation !== null) void dispatch(startVisioAction(idConversation));
  }, [dispatch]);
}
