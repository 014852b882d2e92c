export type AppStateValue = 'active' | 'inactive' | 'background';

export interface AppState {
  getCurrent(): AppStateValue;
  /** Returns a function that removes the listener. */
  addListener(listener: (state: AppStateValue) => void): () => void;
}
