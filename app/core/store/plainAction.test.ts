/** @jest-environment node */
import { logError } from '@/platform/log';
import { startStore } from '@/testing/startStore';
import { plainAction, ShownError } from './plainAction';

const error = new Error('500');

test.each([
  ['its message', 'Échec', error, 'Échec'],
  ['the message chosen for the error', (cause: unknown) => `Échec ${cause === error}`, error, 'Échec true'],
  ['the words of the work', 'Échec', new ShownError('Code refusé', { cause: error }), 'Code refusé'],
  ['nothing without a message', undefined, error, null],
])('a failure shows %s, is logged and lowers the flag', async (_, failure, thrown, shown) => {
  jest.clearAllMocks();
  const store = startStore();

  const outcome = await store.dispatch(
    plainAction({ name: 'save', failure, isBusy: true }, () => Promise.reject(thrown)),
  );

  expect(outcome).toEqual({ ok: false, error: thrown });
  expect(store.getState().event.toastErrorMessage ?? null).toBe(shown);
  expect(store.getState().globalStatus.isFetching).toBe(false);
  expect(jest.mocked(logError).mock.calls).toEqual([['save', error]]);
});

test('the flag stays up until the newest busy action has ended', async () => {
  const store = startStore();
  const run = (value: number, isBusy: boolean) =>
    store.dispatch(
      plainAction({ name: 'load', isBusy }, () => new Promise((resolve) => setTimeout(resolve, value, value))),
    );
  const outcomes = [run(10, true), run(30, true), run(20, false)];

  await jest.advanceTimersByTimeAsync(25);
  expect(store.getState().globalStatus.isFetching).toBe(true);
  await jest.advanceTimersByTimeAsync(5);
  expect(store.getState().globalStatus.isFetching).toBe(false);
  expect(await outcomes[1]).toEqual({ ok: true, value: 30 });
});
