import { type Id, isSameId } from '@/core/ids';
import type { RootState } from '@/shell/store/RootState';

/** The account acted for. */
export function getCompte({ userConnectionInfos }: RootState): Id {
  const { idTechPsIdentifie } = userConnectionInfos;
  if (!idTechPsIdentifie) throw new Error('Nobody is connected.');
  return idTechPsIdentifie;
}

/** An answer that comes after a logout or a change of account is nobody's here. */
export const isStillCompte = ({ userConnectionInfos }: RootState, compte: Id): boolean =>
  isSameId(userConnectionInfos.idTechPsIdentifie, compte);
