import { alert } from '@/platform/alert';
import { createSlot } from '../slot';

const isFormOpen = createSlot<() => boolean>('whether a form is open in the patient area');

export const registerOpenForm = (isOpen: () => boolean) => isFormOpen.fill(isOpen);

/** Asks before a form of the patient area closes with what was typed in it. Gives true if none is open. */
export async function mayCloseForm(title: string, reason: string): Promise<boolean> {
  if (!isFormOpen.read()()) return true;
  return new Promise((resolve) =>
    alert(
      title,
      `${reason} fermera le formulaire en cours : ce que vous y avez saisi sera perdu.`,
      [
        { text: 'Annuler', style: 'cancel', onPress: () => resolve(false) },
        { text: 'Ouvrir', style: 'destructive', onPress: () => resolve(true) },
      ],
      { cancelable: false },
    ),
  );
}
