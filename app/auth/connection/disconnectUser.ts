import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { plainAction, valueOrThrow } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { logError, logFailure } from '@/platform/log';
import { discardFcmToken } from '../notifications/fcmToken';
import { AnnuaireDeviceService } from '../services/AnnuaireDeviceService';
import { endConnection } from './connectionSteps';
import { getUniqueId } from './updatePushNotifId';

/** How long a logout waits for a server that doesn't answer, in milliseconds. */
const PATIENCE = 3000;

const NOTHING_INSTALLED = 'no certificate or no password';

/**
 * Asks the server to stop sending this user's push messages to this device. The request needs his certificate. If the
 * server doesn't confirm it, the device discards the token to which they are sent.
 */
async function stopPush(uniqueId: string): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('The server is too slow.')), PATIENCE);
  });
  try {
    await Promise.race([AnnuaireDeviceService.desactivateByUuid(uniqueId), tooLate]);
  } catch (error) {
    logError('desactivateByUuid', error);
    await discardFcmToken().catch(logFailure('discardFcmToken'));
  }
  clearTimeout(timer);
}

/** Logs the user out; the device stays paired. */
export const disconnectUser = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const logOut = async () => {
    const { globalStatus, userConnectionInfos } = getState();
    // Right after a login this run hasn't registered the device yet, but the server still knows
    // it from an earlier login.
    const uniqueId =
      globalStatus.uniqueId ?? (userConnectionInfos.idTechPs ? await getUniqueId().catch(() => null) : null);
    if (uniqueId) await stopPush(uniqueId);
    await ClientCertificate.setCertificate(null, '').catch((error: unknown) => {
      if (!(error instanceof Error && error.message === NOTHING_INSTALLED)) throw error;
    });
    endConnection();
    dispatch({ type: 'USER_LOGOUT' });
  };
  const failure = "Une erreur s'est produite avec le certificat.";
  valueOrThrow(await dispatch(plainAction({ name: 'disconnectUser', failure, isBusy: true }, logOut)));
};
