import { getAppConfig } from '@/core/config/appConfig';
import { NavigationService } from '@/core/navigation/NavigationService';
import { fetchFailureAction } from '@/core/store/failureActions';
import { fetchRequestAction, fetchSuccessAction } from '@/core/store/globalStatusSlice';
import type { AppThunk } from '@/core/store/storeReference';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { alert } from '@/platform/alert';
import { links } from '@/platform/links';
import { logError } from '@/platform/log';
import { KalyraPublicService } from '../services/KalyraPublicService';

const { IDENTIFIANTS = '' } = getAppConfig().liens;

function offerActivation(): void {
  const address = IDENTIFIANTS.startsWith('http') ? IDENTIFIANTS : `http://${IDENTIFIANTS}`;
  const open = () => void links.open(address).catch((error: unknown) => logError('IDENTIFIANTS', error));
  alert('Accès inactif', `Rendez-vous sur ${IDENTIFIANTS} pour activer votre accès.`, [
    { text: 'Activer mon accès', onPress: open },
    { text: 'Pas maintenant' },
  ]);
}

/** Looks an account up and leads to what pairs it: its password, or its activation. */
export const enterLogin =
  (login: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(fetchRequestAction());
    const infos = await KalyraPublicService.getUserConnectionInfos(login);
    if (typeof infos !== 'object') {
      const message = 'Une erreur est survenue lors de la récupération des informations de connexion.';
      await dispatch(fetchFailureAction({ message }));
      return;
    }
    const { HasMdpPortail = false, HasEmail = false, HasSms = false, HasCodeActivation = false } = infos ?? {};
    dispatch(setUserConnectionInfos({ login, hasEmail: HasEmail, hasSms: HasSms }));
    dispatch(fetchSuccessAction());

    if (!HasMdpPortail && !HasEmail && !HasSms && !HasCodeActivation) {
      alert('Identifiant inconnu', 'Cet identifiant utilisateur est inconnu.');
    } else if (HasMdpPortail) {
      NavigationService.navigate('PasswordStep');
    } else if (HasCodeActivation) {
      NavigationService.navigate('ActivationCodeStep');
    } else {
      offerActivation();
    }
  };
