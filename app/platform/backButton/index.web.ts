import type { BackButton, BackHandler, NavigatorsBack } from './types';

export type { NavigatorsBack } from './types';

// Escape and the browser's own back button are the hardware button. Open windows and drawers of the framework
// listen to Escape lower in the document, when the key is let go: this service is the last to hear it.

const handlers: BackHandler[] = [];
let navigators: NavigatorsBack | undefined;
let stateBefore: unknown;
let shouldLeave = false;

function press(): boolean {
  return [...handlers].reverse().some((handler) => handler()) || (navigators?.goBack() ?? false);
}

const isField = (target: EventTarget | null): target is HTMLElement =>
  target instanceof HTMLElement && (target.isContentEditable || /^(INPUT|TEXTAREA|SELECT)$/.test(target.tagName));

function onEscape(event: KeyboardEvent): void {
  if (event.key !== 'Escape') return;
  // An open drawer has closed on this press.
  if (navigators && navigators.getState() !== stateBefore) return;
  // As on a phone, the first press only puts the keyboard away.
  if (isField(event.target)) event.target.blur();
  else shouldLeave = !press();
}

/** One entry of the browser's history stands above the page's own, for the back button to take away. */
function holdPage(): void {
  if (!history.state?.isHeld) history.pushState({ isHeld: true }, '');
}

function onBrowserBack(): void {
  if (history.state?.isHeld) return;
  shouldLeave = false;
  // An open alert keeps the press from everything under it.
  const target = document.querySelector('dialog[open]') ?? document.body;
  target.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
  if (shouldLeave) {
    history.back();
    // There may be nothing to go back to.
    setTimeout(holdPage, 1000);
  } else holdPage();
}

let isListening = false;

function listen(): void {
  if (isListening) return;
  isListening = true;
  const rememberState = () => {
    stateBefore = navigators?.getState();
  };
  window.addEventListener('keyup', rememberState, true);
  window.addEventListener('keyup', onEscape);
  window.addEventListener('popstate', onBrowserBack);
  holdPage();
}

export const backButton: BackButton = {
  addListener(handler) {
    listen();
    handlers.push(handler);
    return () => {
      const index = handlers.lastIndexOf(handler);
      if (index >= 0) handlers.splice(index, 1);
    };
  },
  setFallback(given) {
    listen();
    navigators = given;
    return () => {
      if (navigators === given) navigators = undefined;
    };
  },
};
