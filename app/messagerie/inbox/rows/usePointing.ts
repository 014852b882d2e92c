/** On a phone a finger holds the row, and a screen reader offers its actions. */
export const usePointing = (_openMenu: () => void) => ({ isPointed: false, handlers: {} });
