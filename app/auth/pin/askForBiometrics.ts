import { getAppConfig } from '@/core/config/appConfig';
import { alert } from '@/platform/alert';
import type { BiometricSensor } from '@/platform/biometrics';
import { logFailure } from '@/platform/log';
import { storage } from '@/platform/storage';

const CHOICE = 'shouldEnableTouchID';

/** Whether the user declined biometrics. A reset forgets the answer. */
export const hasDeclinedBiometrics = async () => (await storage.getItem(CHOICE)) === 'no';

/** Proposes to open the app with a finger or a face from the next time on. */
export function askForBiometrics(sensor: BiometricSensor, onAccept?: () => void): void {
  const { appName } = getAppConfig().messages;
  const decline = () => void storage.setItem(CHOICE, 'no').catch(logFailure(CHOICE));
  alert(
    'Lecteur biométrique détecté',
    `Souhaitez-vous utiliser le lecteur ${sensor} de votre téléphone pour vous connecter plus rapidement sur ${appName} à l'avenir ?`,
    [
      { text: 'Non', onPress: decline },
      { text: 'Oui', onPress: () => onAccept?.() },
    ],
    { cancelable: true },
  );
}
