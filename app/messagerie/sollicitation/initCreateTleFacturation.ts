import { plainAction } from '@/core/store/plainAction';
import { visitConnection } from '@/core/store/visitConnection';
import { setNumerosFacturationComptes } from './formulaireExpertSlice';
import { SollicitationService } from './SollicitationService';

/** Loads the billing numbers of the accounts for which the user may act. A failure isn't shown. */
export const initCreateTleFacturation = () =>
  plainAction({ name: 'initCreateTleFacturation' }, async (dispatch, getState) => {
    const comptes = getState().userConnectionInfos.listeDelegants.map(({ idTechPs }) => idTechPs);
    const answer = await visitConnection().ask('numeros', SollicitationService.getNumerosFacturation(comptes));
    if (answer) dispatch(setNumerosFacturationComptes(answer.value));
  });
