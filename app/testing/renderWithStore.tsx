import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';

import { startStore } from './startStore';

/** Renders components with the app's store: a new one, or one that the test has prepared. */
export function renderWithStore(element: ReactElement, store = startStore()) {
  return { store, ...render(<Provider store={store}>{element}</Provider>) };
}
