import { alert } from '../alert';
import { askPhone } from '../phone/askPhone';
import { BiometricsError } from './BiometricsError';
import type { Biometrics, BiometricSensor } from './types';

export { BiometricsError } from './BiometricsError';
export type { BiometricSensor } from './types';

/** A page has no sensor of its own: `demo/phone`, which serves the page, plays one when it is switched on there. */
async function getSensor(): Promise<BiometricSensor | null> {
  const { sensor } = await askPhone<{ sensor: BiometricSensor | null }>('sensor');
  return sensor;
}

export const biometrics: Biometrics = {
  getSensor,
  async authenticate({ title, reason, cancelLabel = 'Annuler' }) {
    const sensor = await getSensor();
    const refuse = (code: string) => new BiometricsError(code, sensor !== "d'empreinte");
    if (!sensor) throw refuse('not_available');
    await new Promise<void>((resolve, reject) =>
      alert(title, reason, [
        { text: cancelLabel, style: 'cancel', onPress: () => reject(refuse('user_cancel')) },
        { text: 'Ne pas reconnaître', onPress: () => reject(refuse('authentication_failed')) },
        { text: 'Reconnaître', onPress: () => resolve() },
      ]),
    );
  },
};
