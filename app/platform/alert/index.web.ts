import { startGlance } from './glance';
import type { AlertButton, AlertOptions, ShowAlert } from './types';

export type { AlertButton } from './types';

const STYLE = `
.alert { box-sizing: border-box; width: min(320px, calc(100vw - 32px)); max-height: calc(100vh - 32px); margin: auto;
  padding: 20px; border: 0; border-radius: 12px; background: #fff; color: #222; font: 16px/1.4 system-ui, sans-serif;
  box-shadow: 0 8px 32px #0006; overflow-wrap: anywhere; white-space: pre-line; outline: 0 }
.alert::backdrop { background: #0008 }
.alert h2 { margin: 0 0 8px; font-size: 18px }
.alert p { margin: 0 }
.alert div { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 8px; margin-top: 16px }
.alert button { min-width: 64px; min-height: 44px; padding: 0 12px; border: 0; border-radius: 8px; background: none;
  color: #1558b0; font: inherit; font-weight: 600; cursor: pointer }
.alert button:hover, .alert button:focus-visible { background: #1558b01a }
.alert button.destructive { color: #b3261e }
.alert button.cancel { font-weight: 400 }`;

interface Question {
  title: string;
  text: string;
  buttons: AlertButton[];
  options: AlertOptions;
}

const waiting: Question[] = [];
let isOpen = false;

function createElement<K extends keyof HTMLElementTagNameMap>(
  tag: K,
  properties: Partial<HTMLElementTagNameMap[K]>,
  children: Node[] = [],
): HTMLElementTagNameMap[K] {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children);
  return element;
}

function addStyle(): void {
  if (!document.getElementById('alert-style')) {
    document.head.append(createElement('style', { id: 'alert-style', textContent: STYLE }));
  }
}

/** Opens the next alert once the one before is answered. */
function showNext(): void {
  const question = isOpen ? undefined : waiting.shift();
  if (!question) return;
  isOpen = true;
  addStyle();
  const { title, text, buttons, options } = question;

  const dialog = createElement('dialog', { className: 'alert', role: 'alertdialog', tabIndex: -1 });
  const answer = (run?: () => void) => {
    dialog.close();
    dialog.remove();
    isOpen = false;
    try {
      run?.();
    } finally {
      showNext();
    }
  };
  const isTooEarly = startGlance();
  const dismiss = () => options.cancelable && answer(options.onDismiss);

  if (title) dialog.append(createElement('h2', { id: 'alert-title', textContent: title }));
  if (text) dialog.append(createElement('p', { id: 'alert-text', textContent: text }));
  dialog.setAttribute('aria-labelledby', title ? 'alert-title' : 'alert-text');
  if (title && text) dialog.setAttribute('aria-describedby', 'alert-text');
  const choices = buttons.map((button) =>
    createElement('button', {
      type: 'button',
      className: button.style ?? 'default',
      textContent: button.text,
      // The focus goes to the cancel button: a key pressed while the alert opens must not confirm anything.
      autofocus: button.style === 'cancel',
      onclick: ({ pointerType, timeStamp }) =>
        (pointerType === 'touch' && isTooEarly(timeStamp)) || answer(button.onPress),
    }),
  );
  dialog.append(createElement('div', {}, choices));

  // Escape closes the alert on `keyup`. The browser would close it on `keydown`, and the `keyup` that follows would
  // then act on the page behind it.
  dialog.addEventListener('keydown', (event) => event.key === 'Escape' && event.preventDefault());
  dialog.addEventListener('cancel', (event) => event.preventDefault());
  dialog.addEventListener('keyup', (event) => {
    event.stopPropagation();
    if (event.key === 'Escape') dismiss();
  });
  dialog.addEventListener('click', (event) => {
    const { left, right, top, bottom } = dialog.getBoundingClientRect();
    const isInside = event.clientX >= left && event.clientX <= right && event.clientY >= top && event.clientY <= bottom;
    if (event.target === dialog && !isInside) dismiss();
  });

  document.body.append(dialog);
  dialog.showModal();
}

export const alert: ShowAlert = (title, text = '', buttons = [{ text: 'OK' }], options = {}) => {
  waiting.push({ title, text, buttons, options });
  showNext();
};
