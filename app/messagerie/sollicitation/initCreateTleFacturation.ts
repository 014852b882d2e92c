import { plainAction } from '@/core/store/plainAction';
import { SollicitationService } from './SollicitationService';

/** Loads the billing numbers of the accounts for which the user may act. A failure isn't shown. */
export const initCreateTleFacturation = () =>
  plainAction({ name: 'initCreateTleFacturation' }, (_dispatch, getState) =>
    SollicitationService.getNumerosFacturation(
      getState().userConnectionInfos.listeDelegants.map(({ idTechPs }) => idTechPs),
    ),
  );
