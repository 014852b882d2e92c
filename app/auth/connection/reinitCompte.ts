import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { NavigationService } from '@/core/navigation/NavigationService';
import { setAppairageRequired } from '@/core/store/globalStatusSlice';
import { plainAction } from '@/core/store/plainAction';
import { reinitAccount } from '@/core/store/userConnectionInfosSlice';
import { log, logFailure } from '@/platform/log';
import { clearCookies } from '@/platform/webView';
import { discardFcmToken } from '../notifications/fcmToken';
import { endConnection } from './connectionSteps';
import { pairingRecord } from './pairingRecord';

const FAILURE = "Une erreur s'est produite lors de l'appairage.";

/** Deletes this device's pairing and everything that tells whose it was. */
export const reinitCompte = () =>
  plainAction({ name: 'reinitCompte', failure: FAILURE, isBusy: true }, async (dispatch) => {
    // A connection that is still being made would bring the former user back.
    endConnection();
    await pairingRecord.forget();
    await ClientCertificate.setCertificate(null, '').catch(() => log('no certificate left'));
    await clearCookies().catch(logFailure('clearCookies'));
    await discardFcmToken();
    dispatch(reinitAccount());
    dispatch(setAppairageRequired(true));
    // Going back must not lead to the login screen: the pairing that it would open no longer exists.
    NavigationService.resetStack([{ name: 'UserPairing' }]);
  });
