import { AppState, type AppStateStatus } from 'react-native';

import type { AppState as AppStateService, AppStateValue } from './types';

export type { AppStateValue } from './types';

/** At the very start the system may not know the state: an app that runs its first code is taken to be in front. */
const toValue = (state: AppStateStatus | null): AppStateValue =>
  state === 'inactive' || state === 'background' ? state : 'active';

export const appState: AppStateService = {
  getCurrent: () => toValue(AppState.currentState),
  addListener(listener) {
    const subscription = AppState.addEventListener('change', (state) => listener(toValue(state)));
    return () => subscription.remove();
  },
};
