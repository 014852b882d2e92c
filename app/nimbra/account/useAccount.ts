import { isSameId } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';

/** The account acted for and the connected professional, as the coordination platform numbers them. */
export function useAccount() {
  const connectedId = useCommonSelector(({ userConnectionInfos }) => Number(userConnectionInfos.idTechPs));
  const userId = useCommonSelector(({ userConnectionInfos: infos }) =>
    Number(infos.idTechPsIdentifie || infos.idTechPs),
  );
  return { userId, connectedId, isOwn: isSameId(userId, connectedId) };
}
