import { renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { setConfigurationFrontFromServeur, setToggleFeatures } from '@/core/store/globalStatusSlice';
import { aRow } from '@/testing/records';
import { startConnected } from '@/testing/startStore';
import { useMenuEntries } from './useMenuEntries';

test.each([
  [true, true, true],
  [true, false, false],
  [false, true, false],
])('with letters %s in the app and %s at the server, a document can be forwarded: %s', (isCourrier, courrier, isOn) => {
  const store = startConnected();
  store.dispatch(setToggleFeatures({ isCourrier }));
  store.dispatch(setConfigurationFrontFromServeur({ boites: { items: { courrier } } }));
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(() => useMenuEntries(aRow(), { idLocalDoc: 3 }), { wrapper });
  expect(result.current.some(({ label }) => label === 'Transférer à…')).toBe(isOn);
});
