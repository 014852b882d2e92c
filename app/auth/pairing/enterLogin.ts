import { getAppConfig } from '@/core/config/appConfig';
import { NavigationService } from '@/core/navigation/NavigationService';
import { plainAction } from '@/core/store/plainAction';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { alert } from '@/platform/alert';
import { links } from '@/platform/links';
import { logFailure } from '@/platform/log';
import { KalyraPublicService } from '../services/KalyraPublicService';

const { IDENTIFIANTS = '' } = getAppConfig().liens;
const FAILURE = 'Une erreur est survenue lors de la récupération des informations de connexion.';

function offerActivation(): void {
  const address = IDENTIFIANTS.startsWith('http') ? IDENTIFIANTS : `http://${IDENTIFIANTS}`;
  const open = () => void links.open(address).catch(logFailure('IDENTIFIANTS'));
  alert('Accès inactif', `Rendez-vous sur ${IDENTIFIANTS} pour activer votre accès.`, [
    { text: 'Activer mon accès', onPress: open },
    { text: 'Pas maintenant' },
  ]);
}

/** Looks an account up and opens the next step: its password, or its activation. */
export const enterLogin = (login: string) =>
  plainAction({ name: 'enterLogin', failure: FAILURE, isBusy: true }, async (dispatch) => {
    const infos = await KalyraPublicService.getUserConnectionInfos(login);
    if (typeof infos !== 'object') throw new Error('The answer is not a record.');
    const { HasMdpPortail, HasEmail, HasSms, HasCodeActivation } = infos ?? {};
    dispatch(setUserConnectionInfos({ login, hasEmail: HasEmail ?? false, hasSms: HasSms ?? false }));

    // The server sends these fields for every account; for an inactive one they are all false. If they are missing, the
    // login is unknown.
    if ([HasMdpPortail, HasEmail, HasSms, HasCodeActivation].every((flag) => typeof flag !== 'boolean')) {
      alert('Identifiant inconnu', 'Cet identifiant utilisateur est inconnu.');
    } else if (HasMdpPortail) {
      NavigationService.navigate('PasswordStep');
    } else if (HasCodeActivation) {
      NavigationService.navigate('ActivationCodeStep');
    } else {
      offerActivation();
    }
  });
