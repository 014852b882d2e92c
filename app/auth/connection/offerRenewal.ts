import { getAppConfig } from '@/core/config/appConfig';
import type { AppThunk } from '@/core/store/storeReference';
import { alert } from '@/platform/alert';
import { pairingRecord } from './pairingRecord';
import { reinitCompte } from './reinitCompte';

let isAsking = false;

/** Says that the certificate ends, and offers to pair the device anew. */
export const offerRenewal =
  ({ canWait = false } = {}): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (isAsking) return;
    isAsking = true;
    const isWanted = await new Promise<boolean>((resolve) =>
      alert('', getAppConfig().messages.expiredCertificat, [
        ...(canWait ? [{ text: 'Plus tard', style: 'cancel' as const, onPress: () => resolve(false) }] : []),
        { text: 'Se reconnecter', onPress: () => resolve(true) },
      ]),
    );
    isAsking = false;
    if (isWanted) await dispatch(reinitCompte());
  };

/**
 * Tells the connected user that his certificate has ended. He may finish what he was writing first. Without network the
 * device can't be paired anew, and its owner still needs what is saved on it.
 */
export const checkCertificate = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { globalStatus, userConnectionInfos } = getState();
  if (!globalStatus.hasInternetConnection || !userConnectionInfos.idTechPs) return;
  if (!(await pairingRecord.hasCertificateEnded())) return;
  await dispatch(offerRenewal({ canWait: true }));
};
