import { configureStore } from '@reduxjs/toolkit';

import { registerServerSwitches } from '../../core/config/appConfig';
import { registerStore } from '../../core/store/storeReference';
import { rootReducer } from './rootReducer';

export const store = configureStore({
  reducer: rootReducer,
  middleware: (defaults) => defaults({ immutableCheck: false, serializableCheck: false }),
});

registerStore(store);
registerServerSwitches(() => store.getState().globalStatus.toggleFeatureFromServeur);
