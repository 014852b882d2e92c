import { Alert } from 'react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { setToastErrorMessage } from '@/core/store/eventSlice';
import type { AppStore } from '@/core/store/storeReference';
import { USER_LOGOUT } from '@/shell/store/rootReducer';
import { startStore } from './startStore';

/** What the app showed since the start, in order: routes, error messages, alerts and the logout. */
export const seen: string[] = [];

/** Starts a store and records in `seen` what the app shows; no screen is drawn. */
export function startWatched(): AppStore {
  seen.length = 0;
  jest.spyOn(NavigationService, 'navigate').mockImplementation((target) => {
    seen.push(typeof target === 'string' ? target : target.name);
  });
  jest.spyOn(NavigationService, 'resetStack').mockImplementation((routes) => {
    seen.push(...routes.slice(-1).map(({ name }) => name));
  });
  jest.spyOn(Alert, 'alert').mockImplementation((title, text) => {
    seen.push([title, text].filter(Boolean).join(' : '));
  });
  return startStore({}, (action) => {
    if (action.type === USER_LOGOUT) seen.push(USER_LOGOUT);
    if (setToastErrorMessage.match(action) && action.payload) seen.push(action.payload);
  });
}

/** Presses a button of the last alert. */
export function press(label: string): void {
  const buttons = jest.mocked(Alert.alert).mock.lastCall?.[2];
  buttons?.find(({ text }) => text === label)?.onPress?.();
}
