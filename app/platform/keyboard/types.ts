import type { View } from 'react-native';

export type KeyboardEventName = 'willShow' | 'didShow' | 'willHide' | 'didHide';

export interface Keyboard {
  addListener(name: KeyboardEventName, listener: () => void): () => void;
  dismiss(): void;
  /** Its height now; 0 when it is closed. Android doesn't count the system's bar below it. */
  getHeight(): number;
  /** Moves the focus of the keyboard, or that of a phone's screen reader, to a view that has just appeared. */
  enter(view: View): void;
}
