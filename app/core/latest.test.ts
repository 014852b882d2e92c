/*
 * Settles promises by hand in a chosen order to show which answers `createLatest` lets through:
 * those of the newest question, and none that were pending when `end` was called.
 */
import { createLatest } from './latest';

/**
 * Returns a promise with the functions that settle it. The executor runs at once, so the
 * placeholders are replaced before the return.
 */
function ask() {
  let resolve: (answer: string) => void = () => undefined;
  let reject: (error: Error) => void = () => undefined;
  const promise = new Promise<string>((answered, failed) => {
    resolve = answered;
    reject = failed;
  });
  return { promise, resolve, reject };
}

test('an older answer that comes late is dropped', async () => {
  const latest = createLatest();
  const [older, newer] = [ask(), ask()];
  const answers = [latest(older.promise), latest(newer.promise)];

  newer.resolve('new');
  // Waiting here makes sure the newer answer is through before the older one arrives.
  await answers[1];
  older.resolve('old');

  expect(await Promise.all(answers)).toEqual([null, { value: 'new' }]);
});

test('only the newest question fails', async () => {
  const latest = createLatest();
  const [older, newer] = [ask(), ask()];
  const answers = [latest(older.promise), latest(newer.promise)];

  older.reject(new Error('old'));
  newer.reject(new Error('new'));

  // The older failure turns into null, so its caller needn't handle an outdated error.
  await expect(answers[0]).resolves.toBeNull();
  await expect(answers[1]).rejects.toThrow('new');
});

test('after the end nothing answers or fails, and a new question counts again', async () => {
  const latest = createLatest();
  const [answered, failed] = [ask(), ask()];
  const first = latest(answered.promise);
  const second = latest(failed.promise);

  // Both questions are still open here, so the answer and the failure below must each give null.
  latest.end();
  answered.resolve('late');
  failed.reject(new Error('late'));

  expect(await first).toBeNull();
  expect(await second).toBeNull();
  expect(await latest(Promise.resolve('again'))).toEqual({ value: 'again' });
});
