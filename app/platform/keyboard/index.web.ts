import type { Keyboard } from './types';

export type { KeyboardEventName } from './types';

/** Bars of the browser come and go too; no keyboard is as low as this. */
const LOWEST_KEYBOARD = 150;

// A browser only tells how much of the page is left to see. On a computer nothing covers it, so nothing is told.
function isShown(): boolean {
  const view = window.visualViewport;
  return view !== null && window.innerHeight - view.height * view.scale > LOWEST_KEYBOARD;
}

export const keyboard: Keyboard = {
  addListener(name, listener) {
    const isAboutShowing = name === 'willShow' || name === 'didShow';
    let wasShown = isShown();
    const compare = () => {
      if (isShown() === wasShown) return;
      wasShown = !wasShown;
      if (wasShown === isAboutShowing) listener();
    };
    window.visualViewport?.addEventListener('resize', compare);
    return () => window.visualViewport?.removeEventListener('resize', compare);
  },
  dismiss() {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  },
};
