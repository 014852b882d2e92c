import type { KeyboardEvent } from 'react';

/** Makes the space bar press a check box or a tab: React Native for browsers does that for buttons only. */
export const onSpace = (press: () => void): object => ({
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== ' ') return;
    event.preventDefault();
    if (!event.repeat) press();
  },
});
