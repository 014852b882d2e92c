export type AppStateValue = 'active' | 'inactive' | 'background';

export interface AppState {
  getCurrent(): AppStateValue;
  /** Gives back the function that removes the listener. */
  addListener(listener: (state: AppStateValue) => void): () => void;
}
