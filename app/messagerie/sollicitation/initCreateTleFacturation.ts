import { plainAction } from '@/core/store/plainAction';
import { SollicitationService } from './SollicitationService';

/** Asks for the billing numbers of the accounts that the user may act for. A failure isn't shown. */
export const initCreateTleFacturation = () =>
  plainAction({ name: 'initCreateTleFacturation' }, (_dispatch, getState) =>
    SollicitationService.getNumerosFacturation(
      getState().userConnectionInfos.listeDelegants.map(({ idTechPs }) => idTechPs),
    ),
  );
