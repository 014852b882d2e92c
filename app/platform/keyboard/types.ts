export type KeyboardEventName = 'willShow' | 'didShow' | 'willHide' | 'didHide';

export interface Keyboard {
  addListener(name: KeyboardEventName, listener: () => void): () => void;
  dismiss(): void;
}
