import { useCommonSelector } from '@/core/store/hooks';
import { useLoad } from '@/ui/load/useLoad';
import { setUserRights } from '../user/connectedUserInfosSlice';
import { readUserRights } from '../user/setNimbraUserInformations';

/** Loads the rights of the account acted for, each time it changes. */
export function useAccountRights(): void {
  const account = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPsIdentifie);
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);

  useLoad({
    name: 'getRights',
    ask: () => readUserRights(account, isOnline),
    storeWith: setUserRights,
    isEnabled: Boolean(account),
    worksOffline: true,
    isQuiet: true,
  });
}
