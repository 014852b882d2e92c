import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { startStore } from '@/testing/startStore';
import { useSentValue } from './useSentValue';

test('a value that is sent at once ignores presses meanwhile, and follows the server', async () => {
  const store = startStore();
  const { result, rerender } = renderHook((held: { isOn: boolean }) => useSentValue(held), {
    initialProps: { isOn: false },
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  const requests: { resolve: (answer: true) => void; reject: (error: Error) => void }[] = [];
  const send = () => new Promise<true>((resolve, reject) => requests.push({ resolve, reject }));
  const press = () => void result.current[1]({ isOn: !result.current[0].isOn }, { name: 'switch', send });
  const after = async (step: () => void) => {
    await act(async () => step());
    return [result.current[0].isOn, requests.length];
  };

  expect(await after(press)).toEqual([true, 1]);
  expect(await after(press)).toEqual([true, 1]);
  expect(await after(() => requests[0].reject(new Error('refused')))).toEqual([false, 1]);
  expect(await after(press)).toEqual([true, 2]);
  // An answer that the server gave before the change.
  expect(await after(() => rerender({ isOn: false }))).toEqual([true, 2]);
  expect(await after(() => requests[1].resolve(true))).toEqual([true, 2]);
  expect(await after(() => rerender({ isOn: false }))).toEqual([false, 2]);
});
