import type { BackButton, BackHandler, NavigatorsBack } from './types';

export type { NavigatorsBack } from './types';

// In a browser, Escape and the browser's back button work like a phone's back button. Dialogs and drawers handle the
// key first, because they listen to `keyup` lower in the document.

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
  // The navigation state has changed during this key press: a drawer has already closed.
  if (navigators && navigators.getState() !== stateBefore) return;
  // As on a phone, the first press only closes the keyboard.
  if (isField(event.target)) event.target.blur();
  else shouldLeave = !press();
}

let isEscapeDown = false;

/**
 * Escape closes an open calendar of the browser. The page sees only the `keyup` of that press, which must not close
 * anything else.
 */
function watchEscape(event: KeyboardEvent): void {
  if (event.key !== 'Escape') return;
  if (event.type === 'keyup' && event.isTrusted && !isEscapeDown) event.stopImmediatePropagation();
  isEscapeDown = event.type === 'keydown';
}

/** Adds an entry to the browser's history, so that its back button doesn't leave the page at once. */
function holdPage(): void {
  if (!history.state?.isHeld) history.pushState({ isHeld: true }, '');
}

function onBrowserBack(): void {
  if (history.state?.isHeld) return;
  shouldLeave = false;
  // While an alert is open, only the alert gets the press.
  const target = document.querySelector('dialog[open]') ?? document.body;
  target.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
  if (shouldLeave) {
    history.back();
    // If the history has no earlier page, this page stays and needs its extra entry again.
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
  window.addEventListener('keydown', watchEscape, true);
  window.addEventListener('keyup', watchEscape, true);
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
