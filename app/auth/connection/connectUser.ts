import { getAppConfig } from '@/core/config/appConfig';
import { isVorne } from '@/core/config/featureSwitchboard';
import { endsWithinADay, readCertificateEnd } from '@/core/certificate/certificateEnd';
import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { fetchRequestAction, fetchSuccessAction } from '@/core/store/globalStatusSlice';
import { plainAction, ShownError } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import { pairingRecord } from './pairingRecord';
import { reinitCompte } from './reinitCompte';
import { beginConnection } from './connectionSteps';
import { getInformationsPsConnecte } from './getInformationsPsConnecte';

/** The value with which `connectUser` is rejected when the connection is refused. */
export const INVALID_CREDENTIALS = 'INVALID_CREDENTIALS';

const { constant, messages } = getAppConfig();
const WRONG_PASSWORD = 'Connexion impossible, le mot de passe renseigné est incorrect.';
const FAILURE = "Une erreur s'est produite avec le certificat.";

/** Whether the certificate ends within a day, so that the device must be paired anew. VORNE doesn't ask for that. */
async function isExpiring(certificateData: string, password: string): Promise<boolean> {
  if (isVorne) return false;
  return endsWithinADay(await pairingRecord.getCertificateEnd(() => readCertificateEnd(certificateData, password)));
}

/**
 * Unlocks the device's certificate with the user's code. It settles as soon as the certificate is installed; the steps
 * after the connection then run by themselves.
 */
export const connectUser =
  (code: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(fetchRequestAction());
    const isCurrent = beginConnection();
    const unlock = async () => {
      const { certificateData } = await pairingRecord.read().catch((cause: unknown) => {
        throw new ShownError(WRONG_PASSWORD, { cause });
      });
      if (!certificateData) throw new Error('This device holds no certificate.');
      const password = constant.PREFIX + code;
      if (await isExpiring(certificateData, password)) {
        dispatch(fetchSuccessAction());
        const reconnect = { text: 'Se reconnecter', onPress: () => void dispatch(reinitCompte()) };
        alert('', messages.expiredCertificat, [reconnect]);
        return;
      }
      // If the user has reset the app during the check, the certificate must stay removed.
      if (!isCurrent()) return;
      await ClientCertificate.setCertificate(certificateData, password);
      if (isCurrent()) void dispatch(getInformationsPsConnecte(isCurrent));
    };
    const { ok } = await dispatch(plainAction({ name: 'connectUser', failure: FAILURE }, unlock));
    if (!ok) return Promise.reject(INVALID_CREDENTIALS);
  };
