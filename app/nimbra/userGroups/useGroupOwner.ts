import { useCommonSelector } from '@/core/store/hooks';

/** The account whose favourite groups are shown and edited. */
export const useGroupOwner = () =>
  useCommonSelector(({ connectedUserInfos, userConnectionInfos }) =>
    Number(connectedUserInfos.idUserIdentifie ?? userConnectionInfos.idTechPs),
  );
