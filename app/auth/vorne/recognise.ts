import { writeCount } from '@/core/helpers/texts';
import { alert } from '@/platform/alert';
import { biometrics, BiometricsError } from '@/platform/biometrics';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';

const TOO_MANY = 'Trop de tentatives. Veuillez réessayer plus tard.';
const LAST_ATTEMPT = 2;
/**
 * Errors after which the app doesn't ask again: the device accepts no further attempt, or the user wants another way.
 */
const FINAL = ['LAErrorAuthenticationFailed', 'RCTTouchIDUnknownError', 'LAErrorUserFallback'];

function reasonOf(attempt: number): string {
  const hint = 'Appuyez sur Annuler pour saisir votre mot de passe.';
  if (attempt === 0) return hint;
  const left = `il vous reste ${writeCount(3 - attempt, 'tentative')}`;
  return `Empreinte digitale non reconnue. ${left}. ${hint}`;
}

/** Asks for the user's finger or face, three times at most. */
export async function recognise(attempt = 0): Promise<'recognised' | 'cancelled' | 'failed'> {
  try {
    await biometrics.authenticate({
      title: 'Authentification biométrique',
      reason: reasonOf(attempt),
      color: ACCENT_COLOR,
      fallbackLabel: '',
    });
    return 'recognised';
  } catch (error) {
    const { name, details } = error instanceof BiometricsError ? error : { name: '', details: '' };
    if (name === 'LAErrorUserCancel' || details.includes('cancel')) return 'cancelled';
    if (details === TOO_MANY || name === 'RCTTouchIDUnknownError') alert(TOO_MANY);
    return attempt < LAST_ATTEMPT && !FINAL.includes(name) ? recognise(attempt + 1) : 'failed';
  }
}
