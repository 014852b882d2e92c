import type { KeyboardEvent } from 'react';

/**
 * Makes a key press a control: the space bar a check box or a tab, Enter a link. React Native for browsers does that for
 * buttons only.
 */
export const onKey = (key: ' ' | 'Enter', press: (event: never) => void): object => ({
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== key) return;
    event.preventDefault();
    if (!event.repeat) press(event as never);
  },
});
