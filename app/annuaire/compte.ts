import { type Id, isSameId } from '@/core/ids';
import type { RootState } from '@/shell/store/RootState';

/** The identifier of the account acted for. */
export function getCompte({ userConnectionInfos }: RootState): Id {
  const { idTechPsIdentifie } = userConnectionInfos;
  if (!idTechPsIdentifie) throw new Error('Nobody is connected.');
  return idTechPsIdentifie;
}

/** Whether an answer is still wanted: after a logout or a change of account it isn't. */
export const isStillCompte = ({ userConnectionInfos }: RootState, compte: Id): boolean =>
  isSameId(userConnectionInfos.idTechPsIdentifie, compte);
