import { act, renderHook } from '@testing-library/react-native';

import { useRelativeDate } from './useRelativeDate';

test('all dates follow one clock, which stops with the last of them', () => {
  jest.useFakeTimers({ now: new Date(2024, 5, 20, 8, 0), doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  const date = new Date().toISOString();
  const { result, unmount } = renderHook(() => [useRelativeDate(date, 'hour'), useRelativeDate(date, 'elapsed')]);
  expect(result.current).toEqual(['à l’instant', 'à l’instant']);
  expect(jest.getTimerCount()).toBe(1);

  act(() => jest.advanceTimersByTime(5 * 60_000));
  expect(result.current).toEqual(['08:00', 'il y a 5 minutes']);
  unmount();
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
