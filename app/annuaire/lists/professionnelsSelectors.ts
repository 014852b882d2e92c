import { isSameId } from '@/core/ids';
import { createAppSelector } from '@/core/store/selectors';
import type { RootState } from '@/shell/store/RootState';

const idTechPsConnecte = ({ userConnectionInfos }: RootState) => userConnectionInfos.idTechPs;
const listePS = ({ userConnectionInfos }: RootState) => userConnectionInfos.listeDelegants;

const psConnecte = createAppSelector([idTechPsConnecte, listePS], (idTechPs, comptes) =>
  comptes.find((compte) => isSameId(compte.idTechPs, idTechPs)),
);

/** The connected professional and the accounts that he may act for. */
export const professionnelsSelectors = {
  idTechPsConnecte,
  listePS,
  all: listePS,
  psConnecte,
  delegantInfos: createAppSelector([psConnecte, listePS], (connecte, comptes) => ({
    psConnecte: connecte,
    listePS: comptes,
  })),
};
