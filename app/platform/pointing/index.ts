/** A phone needs no menu button: a finger holds the row or the message, and a screen reader lists its actions. */
export const usePointing = (_onContextMenu?: () => void) => ({ isPointed: false, handlers: {} });
