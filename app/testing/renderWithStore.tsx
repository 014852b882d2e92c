import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';

import { startStore } from './startStore';

/** Draws components over the app's store: one that just started, or the one that a test prepared. */
export function renderWithStore(element: ReactElement, store = startStore()) {
  return { store, ...render(<Provider store={store}>{element}</Provider>) };
}
