import { useEffect } from 'react';

import { isSameId } from '@/core/ids';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import type { RootState } from '@/shell/store/RootState';
import { useLoad } from '@/ui/load/useLoad';
import { setCanAccessNimbra, setUserIdentifie, setUserRights } from '../user/connectedUserInfosSlice';
import { readUserRights } from '../user/setNimbraUserInformations';

function hasAccessToFiles({ userConnectionInfos: { idTechPs, idTechPsIdentifie, listeDelegants } }: RootState) {
  if (!idTechPsIdentifie || isSameId(idTechPsIdentifie, idTechPs)) return true;
  return listeDelegants.some((one) => isSameId(one.idTechPs, idTechPsIdentifie) && one.estDelegueDossier === true);
}

/** Loads the identifier, the access and the rights of the account acted for, each time it changes. */
export function useAccountActedFor(): { canAccessNimbra: boolean } {
  const dispatch = useCommonDispatch();
  const id = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPsIdentifie);
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const canAccessNimbra = useCommonSelector(hasAccessToFiles);

  useEffect(() => {
    if (!id) return;
    dispatch(setUserIdentifie(parseInt(String(id), 10)));
    dispatch(setCanAccessNimbra(canAccessNimbra));
  }, [dispatch, id, canAccessNimbra]);

  useLoad({
    name: 'getRights',
    ask: async () => (await readUserRights(isOnline)) ?? undefined,
    storeWith: setUserRights,
    isEnabled: Boolean(id),
    worksOffline: true,
    isQuiet: true,
  });

  return { canAccessNimbra };
}
