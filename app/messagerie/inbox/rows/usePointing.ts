/** A phone needs no menu button: a finger holds the row, and a screen reader lists its actions. */
export const usePointing = (_openMenu: () => void) => ({ isPointed: false, handlers: {} });
