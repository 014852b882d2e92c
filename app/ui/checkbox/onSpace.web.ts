import type { KeyboardEvent } from 'react';

/** The space bar presses a check box or a tab as it does a button; the browser's touchable knows it for buttons only. */
export const onSpace = (press: () => void): object => ({
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== ' ') return;
    event.preventDefault();
    if (!event.repeat) press();
  },
});
