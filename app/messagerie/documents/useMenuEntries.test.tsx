import { renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { setConfigurationFrontFromServeur, setToggleFeatures } from '@/core/store/globalStatusSlice';
import { backEnd } from '@/testing/backEnd';
import { aDetail, aRow } from '@/testing/records';
import { settle, startConnected } from '@/testing/startStore';
import { workflowSelectors } from '../workflow/workflowSelectors';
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

test.each([
  ['2026-03-02T10:05:00', 'En réponse au document K.pdf daté du 02/03/2026 à 10:05'],
  [undefined, 'En réponse au document K.pdf'],
])('an answer to a document of the date %s begins with: %s', async (date, message) => {
  const store = startConnected();
  backEnd.answers['/5'] = () => aDetail(5);
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const doc = { idLocalDoc: 3, nomDocument: 'K.pdf', date };
  const { result } = renderHook(() => useMenuEntries(aRow(5), doc), { wrapper });
  result.current.find(({ label }) => label === 'Répondre')?.onPress();
  await settle();
  expect(workflowSelectors.current(store.getState()).message).toBe(message);
});
