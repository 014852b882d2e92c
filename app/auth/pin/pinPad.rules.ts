export const PIN_LENGTH = 4;

export interface PadState {
  typed: string;
  /** The new PIN, while the user must type it a second time. */
  chosen?: string;
  problem?: 'wrong' | 'mismatch';
  /** The PIN is complete and has been given to the caller. */
  isDone?: boolean;
}

export const EMPTY_PAD: PadState = { typed: '' };

/** A new PIN must be typed twice; an entered one must match the saved one. */
export type PadMode = { define: true } | { define: false; saved: string | null };

export function typeDigit({ typed, chosen }: PadState, digit: string, mode: PadMode): PadState {
  const pin = typed + digit;
  if (pin.length < PIN_LENGTH) return { typed: pin, chosen };
  if (!mode.define) {
    // Without a saved PIN any entry is accepted here: the certificate opens only with the right one.
    const isRight = mode.saved === null || mode.saved === pin;
    return isRight ? { typed: pin, isDone: true } : { typed: pin, problem: 'wrong' };
  }
  if (chosen === undefined) return { typed: '', chosen: pin };
  return chosen === pin ? { typed: pin, isDone: true } : { typed: pin, problem: 'mismatch' };
}

/** Empties the digits; the message about the problem stays until the next digit. */
export const clearDigits = ({ problem }: PadState): PadState => ({ typed: '', problem });

export const deleteDigit = ({ typed, chosen }: PadState): PadState => ({ typed: typed.slice(0, -1), chosen });

interface Titles {
  title: string;
  subtitle?: string;
}

export function titlesOf({ problem, chosen }: PadState, define: boolean): Titles {
  if (problem === 'mismatch') return { title: 'Your entries did not match', subtitle: "Réessayer s'il vous plait" };
  if (problem === 'wrong') return { title: 'Code pin erroné', subtitle: "Réessayer s'il vous plait" };
  if (!define) return { title: 'Veuillez entrer votre code secret' };
  if (chosen !== undefined) return { title: 'Confirmez votre code secret' };
  return { title: 'Entrez un code secret', subtitle: 'pour sécuriser votre connexion' };
}
