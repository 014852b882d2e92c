import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { NavigationService } from '@/core/navigation/NavigationService';
import { fetchFailureAction } from '@/core/store/failureActions';
import { fetchRequestAction, fetchSuccessAction } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { reinitAccount } from '@/core/store/userConnectionInfosSlice';
import { log } from '@/platform/log';
import { endConnection } from './connectionSteps';
import { pairingRecord } from './pairingRecord';

/** Forgets the pairing of this device, and with it everything that says whose it was. */
export const reinitCompte = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(fetchRequestAction());
  // A connection on its way would bring the former user back.
  endConnection();
  try {
    await pairingRecord.forget();
  } catch (error) {
    await dispatch(fetchFailureAction({ message: "Une erreur s'est produite lors de l'appairage.", error }));
    return;
  }
  await ClientCertificate.setCertificate(null, '').catch(() => log('no certificate left'));
  dispatch(reinitAccount());
  dispatch(fetchSuccessAction());
  NavigationService.navigate('UserPairing');
};
