import { AppState, type AppStateStatus } from 'react-native';

import type { AppState as AppStateService, AppStateValue } from './types';

export type { AppStateValue } from './types';

/** The system doesn't always know at the very start: an app that draws is in front. */
const toValue = (state: AppStateStatus | null): AppStateValue =>
  state === 'inactive' || state === 'background' ? state : 'active';

export const appState: AppStateService = {
  getCurrent: () => toValue(AppState.currentState),
  addListener(listener) {
    const subscription = AppState.addEventListener('change', (state) => listener(toValue(state)));
    return () => subscription.remove();
  },
};
