import { alert } from '@/platform/alert';
import type { RouteName } from './routes';
import { hasWorkAbove } from './unsavedWork';

/**
 * Asks before the screens above a route of the patient area close with what was entered there. Gives true if nothing
 * would be lost.
 */
export async function mayCloseForm(
  title: string,
  reason: string,
  confirm = 'Ouvrir',
  above?: RouteName,
): Promise<boolean> {
  if (!hasWorkAbove(above)) return true;
  return new Promise((resolve) =>
    alert(
      title,
      `${reason} fermera le formulaire en cours : ce que vous y avez saisi sera perdu.`,
      [
        { text: 'Annuler', style: 'cancel', onPress: () => resolve(false) },
        { text: confirm, style: 'destructive', onPress: () => resolve(true) },
      ],
      { cancelable: false },
    ),
  );
}
