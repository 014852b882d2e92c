import { setPsIdentifie } from '@/auth/connection/setPsIdentifie';
import type { OpenTarget } from '@/auth/notifications/openTarget';
import { asAccount, isSameId } from '@/core/ids';
import type { AppThunk } from '@/core/store/storeReference';
import { visitConnection } from '@/core/store/visitConnection';
import { mayActFor } from '@/messagerie/sollicitation/mayCloseFormulaire';
import { logFailure } from '@/platform/log';

/** Acts for the connected professional himself. Gives false if he would rather go on with a colleague's form. */
const returnToOwnAccount = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { idTechPs, idTechPsIdentifie, libellePsIdentifie } = getState().userConnectionInfos;
  const own = asAccount(idTechPs);
  if (!own || isSameId(own, idTechPsIdentifie)) return true;
  const connection = visitConnection();
  const reason = `Cette notification vous est adressée, alors que vous agissez au nom de ${libellePsIdentifie}. L’ouvrir`;
  if (!(await dispatch(mayActFor(own, 'Notification', reason))) || !connection.isCurrent()) return false;
  dispatch(setPsIdentifie(own)).catch(logFailure('setPsIdentifie'));
  return true;
};

/** Opens a notification's target in the name of the connected professional: only what is for him reaches his phone. */
export const inOwnName =
  (open: OpenTarget): OpenTarget =>
  (target) =>
  async (dispatch) => {
    if (await dispatch(returnToOwnAccount())) await dispatch(open(target));
  };
