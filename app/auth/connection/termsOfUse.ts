import { kalyraApis } from '@/api/ApiFactory';
import { getAppConfig } from '@/core/config/appConfig';
import { plainAction, ShownError } from '@/core/store/plainAction';
import { setHasValidatedCGU } from '@/core/store/userConnectionInfosSlice';
import { files } from '@/platform/files';
import { logFailure } from '@/platform/log';
import { onNotificationRedirect } from '../notifications/openTarget';
import { untilHomeIsDrawn } from './connectionSteps';
import { pairingRecord } from './pairingRecord';

const NOT_ACCEPTED = 'Impossible de valider les CGUs, le serveur ne répond pas. Veuillez réessayer.';
const NOT_DOWNLOADED = "Impossible d'afficher les CGU : Erreur lors du téléchargement des CGU.";
const NO_READER =
  "Impossible d'afficher les CGU : On dirait que vous n'avez pas d'applications qui permettent de lire un pdf.";

/** Stores that the terms of use are accepted, so that a start without network doesn't ask for them again. */
async function rememberAcceptance(): Promise<void> {
  const infos = await pairingRecord.readIdentity();
  if (infos) await pairingRecord.writeIdentity({ ...infos, hasValidatedCGU: true });
}

/** Accepts the terms of use. */
export const respectCGU = () =>
  plainAction({ name: 'respectCGU', failure: NOT_ACCEPTED, isBusy: true }, async (dispatch) => {
    await kalyraApis.professionnel.validateCGU();
    dispatch(setHasValidatedCGU(true));
    void untilHomeIsDrawn().then(() => dispatch(onNotificationRedirect()));
    await rememberAcceptance().catch(logFailure('rememberAcceptance'));
  });

/** Shows the terms of use. */
export const getCGU = () =>
  plainAction({ name: 'getCGU', failure: NOT_DOWNLOADED, isBusy: true }, async () => {
    const document = await files.download(getAppConfig().liens.CGU_PDF ?? '', 'CGU.pdf', 'application/pdf');
    await files.open(document).catch((cause: unknown) => {
      throw new ShownError(NO_READER, { cause });
    });
  });
