import { renderHook } from '@testing-library/react-native';
import { StrictMode } from 'react';

import { useVisit } from './useVisit';

test('an answer is dropped once the component has gone, not while React mounts it a second time', async () => {
  const { result, unmount } = renderHook(useVisit, { wrapper: StrictMode });
  const visit = result.current;

  expect(await visit.ask('notes', Promise.resolve(1))).toEqual({ value: 1 });
  const late = visit.ask('notes', Promise.resolve(2));
  unmount();
  expect(await late).toBeNull();
});
