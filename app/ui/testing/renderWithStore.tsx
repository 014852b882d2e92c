import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';

import { eventSlice } from '../../core/store/eventSlice';
import { globalStatusSlice } from '../../core/store/globalStatusSlice';

/** Draws components of the kit over a real store that holds what they read. */
export function renderWithStore(element: ReactElement) {
  const store = configureStore({
    reducer: combineReducers({ event: eventSlice.reducer, globalStatus: globalStatusSlice.reducer }),
    middleware: (defaults) => defaults({ immutableCheck: false, serializableCheck: false }),
  });
  return { store, ...render(<Provider store={store}>{element}</Provider>) };
}
