import { kalyraApis } from '@/api/ApiFactory';
import { getAppConfig } from '@/core/config/appConfig';
import { fetchFailureAction } from '@/core/store/failureActions';
import { fetchRequestAction, fetchSuccessAction } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { setHasValidatedCGU } from '@/core/store/userConnectionInfosSlice';
import { files, type LocalFile } from '@/platform/files';
import { logError } from '@/platform/log';
import { pairingRecord } from './pairingRecord';

/** A start without network must not ask for them again. */
async function rememberAcceptance(): Promise<void> {
  const infos = await pairingRecord.readIdentity();
  if (infos) await pairingRecord.writeIdentity({ ...infos, hasValidatedCGU: true });
}

/** Accepts the terms of use. */
export const respectCGU = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(fetchRequestAction());
  try {
    await kalyraApis.professionnel.validateCGU();
  } catch (error) {
    const message = 'Impossible de valider les CGUs, le serveur ne répond pas. Veuillez réessayer.';
    await dispatch(fetchFailureAction({ message, error }));
    return;
  }
  dispatch(fetchSuccessAction());
  dispatch(setHasValidatedCGU(true));
  await rememberAcceptance().catch((error: unknown) => logError('rememberAcceptance', error));
};

/** Shows the terms of use. */
export const getCGU = (): AppThunk<Promise<void>> => async (dispatch) => {
  const fail = (reason: string, error: unknown) =>
    dispatch(fetchFailureAction({ message: `Impossible d'afficher les CGU : ${reason}`, error }));
  dispatch(fetchRequestAction());
  let document: LocalFile;
  try {
    document = await files.download(getAppConfig().liens.CGU_PDF ?? '', 'CGU.pdf', 'application/pdf');
  } catch (error) {
    await fail('Erreur lors du téléchargement des CGU.', error);
    return;
  }
  try {
    await files.open(document);
    dispatch(fetchSuccessAction());
  } catch (error) {
    await fail("On dirait que vous n'avez pas d'applications qui permettent de lire un pdf.", error);
  }
};
