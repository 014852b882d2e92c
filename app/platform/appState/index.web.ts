import type { AppState } from './types';

export type { AppStateValue } from './types';

export const appState: AppState = {
  getCurrent: () => (document.visibilityState === 'hidden' ? 'background' : 'active'),
  addListener(listener) {
    const report = () => listener(appState.getCurrent());
    document.addEventListener('visibilitychange', report);
    return () => document.removeEventListener('visibilitychange', report);
  },
};
