import { Provider } from 'react-redux';

import { AppWithNavigation } from './AppWithNavigation';
import { store } from './store/store';

export function App() {
  return (
    <Provider store={store}>
      <AppWithNavigation />
    </Provider>
  );
}
