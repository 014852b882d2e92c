import type { AccountId, OwnId } from '@/core/ids';
import type { RootState } from '@/shell/store/RootState';

/** The identifier of the account acted for. */
export function getCompte({ userConnectionInfos }: RootState): AccountId {
  const { idTechPsIdentifie } = userConnectionInfos;
  if (!idTechPsIdentifie) throw new Error('Nobody is connected.');
  return idTechPsIdentifie;
}

/** The identifier of the connected professional himself. */
export function getConnecte({ userConnectionInfos }: RootState): OwnId {
  const { idTechPs } = userConnectionInfos;
  if (!idTechPs) throw new Error('Nobody is connected.');
  return idTechPs;
}
