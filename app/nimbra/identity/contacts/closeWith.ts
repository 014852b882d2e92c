import type { Submit } from '@/ui/submit/useSubmit';

/** Hands something back to the opener and closes. Nothing is sent, but a second press must be ignored all the same. */
export const closeWith = (handBack: (() => void) | undefined, submit: Submit, confirm?: { title: string }) =>
  submit({
    name: 'handBackContact',
    confirm,
    send: () => Promise.resolve(true),
    onDone: () => handBack?.(),
    closes: true,
  });
