import { type Id, isSameId } from '@/core/ids';
import type { RootState } from '@/shell/store/RootState';

/** Whether the connected professional acts for himself. */
export const isOwnAccount = ({ userConnectionInfos: { idTechPs, idTechPsIdentifie } }: RootState): boolean =>
  !idTechPsIdentifie || isSameId(idTechPsIdentifie, idTechPs);

/** The account acted for, under the number that the coordination platform gives it. */
export const idUserIdentifie = ({ userConnectionInfos: { idTechPs, idTechPsIdentifie } }: RootState): number =>
  Number(idTechPsIdentifie || idTechPs);

/** Whether the account acted for gives access to the records of its patients. */
export const canAccessNimbra = (state: RootState): boolean =>
  isOwnAccount(state) ||
  state.userConnectionInfos.listeDelegants.some(
    ({ idTechPs, estDelegueDossier }) => isSameId(idTechPs, idUserIdentifie(state)) && estDelegueDossier === true,
  );

/** The name of an account, unless it is the one acted for. */
export const getOtherAccountName = (state: RootState, account: Id): string | undefined =>
  isSameId(account, idUserIdentifie(state))
    ? undefined
    : (state.userConnectionInfos.listeDelegants.find(({ idTechPs }) => isSameId(idTechPs, account))?.libelle ??
      'un autre compte');
