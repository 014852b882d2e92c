import { alert } from '@/platform/alert';
import { createSlot } from '../slot';
import type { RouteName } from './routes';

type IsOpen = (above: RouteName) => boolean;

const formSlot = createSlot<IsOpen>('whether a form is open in the patient area');

export const registerOpenForm = (isOpen: IsOpen) => formSlot.fill(isOpen);

/** Whether a form of the patient area is open above this route. */
export const isFormOpen = (above: RouteName = 'PatientsList'): boolean => formSlot.read()(above);

/**
 * Asks before the screens above a route of the patient area close with what was typed in a form. Gives true if no form
 * is open there.
 */
export async function mayCloseForm(
  title: string,
  reason: string,
  confirm = 'Ouvrir',
  above?: RouteName,
): Promise<boolean> {
  if (!isFormOpen(above)) return true;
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
