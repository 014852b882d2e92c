import { getAppConfig } from '@/core/config/appConfig';
import { isVorne } from '@/core/config/featureSwitchboard';
import { endsWithinADay, readCertificateEnd } from '@/core/certificate/certificateEnd';
import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { fetchRequestAction, fetchSuccessAction } from '@/core/store/globalStatusSlice';
import { plainAction, ShownError } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { beginConnection } from './connectionSteps';
import { getInformationsPsConnecte } from './getInformationsPsConnecte';
import { offerRenewal } from './offerRenewal';
import { pairingRecord } from './pairingRecord';

/** The value with which `connectUser` is rejected when the connection is refused. */
export const INVALID_CREDENTIALS = 'INVALID_CREDENTIALS';

const { constant } = getAppConfig();
const WRONG_PASSWORD = 'Connexion impossible, le mot de passe renseigné est incorrect.';
const FAILURE = "Une erreur s'est produite avec le certificat.";

/**
 * Unlocks the device's certificate with the user's code. It settles as soon as the certificate is installed; the steps
 * after the connection then run by themselves.
 */
export const connectUser =
  (code: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(fetchRequestAction());
    const isCurrent = beginConnection();
    const unlock = async () => {
      const { certificateData } = await pairingRecord.read().catch((cause: unknown) => {
        throw new ShownError(WRONG_PASSWORD, { cause });
      });
      if (!certificateData) throw new Error('This device holds no certificate.');
      const password = constant.PREFIX + code;
      const readEnd = () => pairingRecord.getCertificateEnd(() => readCertificateEnd(certificateData, password));
      // VORNE accepts a certificate until its last moment. Without network no device can be paired anew: its owner still
      // gets what is saved on it.
      if (!isVorne && endsWithinADay(await readEnd()) && getState().globalStatus.hasInternetConnection) {
        dispatch(fetchSuccessAction());
        void dispatch(offerRenewal());
        return;
      }
      // If the user has reset the app during the check, the certificate must stay removed.
      if (!isCurrent()) return;
      await ClientCertificate.setCertificate(certificateData, password);
      if (isCurrent()) void dispatch(getInformationsPsConnecte(isCurrent, readEnd));
    };
    const { ok } = await dispatch(plainAction({ name: 'connectUser', failure: FAILURE }, unlock));
    if (!ok) return Promise.reject(INVALID_CREDENTIALS);
  };
