import type { Keyboard } from './types';

export type { KeyboardEventName } from './types';

/** The browser's own bars also hide part of the page: whatever is lower than this isn't a keyboard. */
const LOWEST_KEYBOARD = 150;

// A browser only tells how much of the page is visible: a phone's keyboard shows by the height that it takes away.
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
  enter: (view) => view.focus(),
};
