import { useCommonSelector } from '@/core/store/hooks';
import { idUserIdentifie, isOwnAccount } from '../user/accountActedFor';

/** The identifiers of the account acted for and of the connected professional on the coordination platform. */
export function useAccount() {
  const connectedId = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs ?? '');
  const userId = useCommonSelector(idUserIdentifie);
  const isOwn = useCommonSelector(isOwnAccount);
  return { userId, connectedId, isOwn };
}
