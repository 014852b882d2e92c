import type { Keyboard } from './types';

export type { KeyboardEventName } from './types';

/** The browser's own bars also hide part of the page: whatever is lower than this isn't a keyboard. */
const LOWEST_KEYBOARD = 150;

// A browser only tells how much of the page is visible: a phone's keyboard shows by the height that it takes away.
function getHeight(): number {
  const view = window.visualViewport;
  const hidden = view ? window.innerHeight - view.height * view.scale : 0;
  return hidden > LOWEST_KEYBOARD ? hidden : 0;
}

const isShown = () => getHeight() > 0;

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
  getHeight,
  enter: (view) => view.focus(),
};
