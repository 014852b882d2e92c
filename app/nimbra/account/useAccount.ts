import { isSameId } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';

/** The identifiers of the account acted for and of the connected professional on the coordination platform. */
export function useAccount() {
  const connectedId = useCommonSelector(({ userConnectionInfos }) => Number(userConnectionInfos.idTechPs));
  const userId = useCommonSelector(({ userConnectionInfos: infos }) =>
    Number(infos.idTechPsIdentifie || infos.idTechPs),
  );
  return { userId, connectedId, isOwn: isSameId(userId, connectedId) };
}
