import { useState } from 'react';

import { getAccount } from '@/core/store/currentAccount';
import { useCommonSelector } from '@/core/store/hooks';
import { useLoad } from '@/ui/load/useLoad';
import { setUserRights } from '../user/connectedUserInfosSlice';
import { readUserRights } from '../user/setNimbraUserInformations';

/**
 * Loads the rights of the account acted for, each time it changes. Gives a function that tries again if they are unknown
 * because that has failed.
 */
export function useAccountRights(): (() => void) | undefined {
  const account = useCommonSelector(getAccount);
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);

  const areKnown = useCommonSelector(({ connectedUserInfos }) => connectedUserInfos.areRightsOfAccount);
  const isInboxRefreshing = useCommonSelector(({ messagerie }) => messagerie.isConversationsFetching);
  const [wasInboxRefreshing, setWasInboxRefreshing] = useState(isInboxRefreshing);

  const { status, reload } = useLoad({
    name: 'getRights',
    ask: () => readUserRights(account, isOnline),
    storeWith: setUserRights,
    isEnabled: Boolean(account),
    worksOffline: true,
    isQuiet: true,
  });

  // The tab bar needs the rights. The user may be on the inbox, which is also refreshed when the app comes back.
  if (isInboxRefreshing !== wasInboxRefreshing) {
    setWasInboxRefreshing(isInboxRefreshing);
    if (isInboxRefreshing && status === 'failed') reload();
  }
  return status === 'failed' && !areKnown ? reload : undefined;
}
