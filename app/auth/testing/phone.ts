import { combineReducers, configureStore } from '@reduxjs/toolkit';

import { professionnelsSlice } from '../../annuaire/lists/professionnelsSlice';
import { registerLegacyApi } from '../../api/legacy/Api';
import { registerServerSwitches } from '../../core/config/appConfig';
import { NavigationService } from '../../core/navigation/NavigationService';
import { eventSlice } from '../../core/store/eventSlice';
import { globalStatusSlice } from '../../core/store/globalStatusSlice';
import { type AppDispatch, type AppStore, registerStore } from '../../core/store/storeReference';
import { userConnectionInfosSlice } from '../../core/store/userConnectionInfosSlice';
import { alert } from '../../platform/alert';
import type { RootState } from '../../shell/store/RootState';
import { notificationSlice } from '../notifications/notificationSlice';

// Time goes on by itself, and what toasts left waiting ends with the tests.
beforeAll(() => {
  jest.useFakeTimers({ advanceTimers: true, doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
});
afterAll(() => {
  jest.useRealTimers();
});

/** What a person met, in order: routes, messages and alerts. */
export const seen: string[] = [];

/** The app's store, as far as a connection reaches, just started. */
export function startApp(): AppStore {
  const real = configureStore({
    reducer: combineReducers({
      event: eventSlice.reducer,
      globalStatus: globalStatusSlice.reducer,
      notification: notificationSlice.reducer,
      professionnels: professionnelsSlice.reducer,
      userConnectionInfos: userConnectionInfosSlice.reducer,
    }),
    middleware: (defaults) =>
      defaults({ serializableCheck: false }).concat(() => (next: (action: unknown) => unknown) => (action: unknown) => {
        const { type, payload } = action as { type: string; payload?: unknown };
        if (type === 'USER_LOGOUT' || (type.endsWith('/setToastErrorMessage') && payload)) {
          seen.push(String(payload ?? type));
        }
        return next(action);
      }),
  });
  const store: AppStore = { dispatch: real.dispatch as AppDispatch, getState: () => real.getState() as RootState };
  registerStore(store);
  registerServerSwitches(() => store.getState().globalStatus.toggleFeatureFromServeur);
  registerLegacyApi({
    readActingIdentity: () => store.getState().userConnectionInfos.idTechPsIdentifie,
    reconnect: () => Promise.resolve(),
  });
  seen.length = 0;
  jest.spyOn(NavigationService, 'navigate').mockImplementation((target) => {
    seen.push(typeof target === 'string' ? target : target.name);
  });
  jest.mocked(alert).mockImplementation((title, text) => {
    seen.push([title, text].filter(Boolean).join(' : '));
  });
  return store;
}

/** Presses a button of the last alert. */
export function press(label: string): void {
  const buttons = jest.mocked(alert).mock.lastCall?.[2];
  buttons?.find(({ text }) => text === label)?.onPress?.();
}

/** Lets everything that is on its way arrive. */
export async function settle(store: AppStore): Promise<void> {
  do await new Promise((resolve) => setTimeout(resolve, 20));
  while (store.getState().globalStatus.isFetching);
}
