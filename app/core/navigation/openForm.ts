import { alert } from '@/platform/alert';
import { createSlot } from '../slot';

const formSlot = createSlot<() => boolean>('whether a form is open in the patient area');

export const registerOpenForm = (isOpen: () => boolean) => formSlot.fill(isOpen);

export const isFormOpen = (): boolean => formSlot.read()();

/** Asks before a form of the patient area closes with what was typed in it. Gives true if none is open. */
export async function mayCloseForm(title: string, reason: string, confirm = 'Ouvrir'): Promise<boolean> {
  if (!isFormOpen()) return true;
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
