import type { Submit } from '@/ui/submit/useSubmit';

/**
 * Passes a value to the screen below and closes this one. It uses `submit` although nothing is sent, so that
 * a second press is ignored.
 */
export const closeWith = (handBack: (() => void) | undefined, submit: Submit, confirm?: { title: string }) =>
  submit({
    name: 'handBackContact',
    savesNothing: true,
    confirm,
    send: () => Promise.resolve(true),
    onDone: () => handBack?.(),
    closes: true,
  });
