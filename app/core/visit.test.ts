import { createVisit, createVisits } from './visit';

test('a question overtakes only an earlier one about the same thing', async () => {
  const { ask } = createVisit();
  const answers = [
    ask('notes', Promise.resolve(1)),
    ask('tasks', Promise.resolve(2)),
    ask('notes', Promise.resolve(3)),
  ];

  expect(await Promise.all(answers)).toEqual([null, { value: 2 }, { value: 3 }]);
});

test('the next visit ends the one before, for what it asked and what it still asks', async () => {
  const visits = createVisits<{ ippr: number }>();
  const first = visits.begin({ ippr: 1 });
  const failing = first.ask('notes', Promise.reject(new Error('late')));
  visits.begin({ ippr: 2 });

  expect(await failing).toBeNull();
  expect(await first.ask('tasks', Promise.resolve(1))).toBeNull();
  first.end();
  expect(visits.getCurrent()?.ippr).toBe(2);
  visits.end();
  expect(visits.getCurrent()).toBeNull();
});

test('a visit lasts as long as its subject', async () => {
  let idBrouillon = 1;
  const visit = createVisit(() => idBrouillon);
  expect(visit.isCurrent()).toBe(true);
  const answer = visit.ask('upload', Promise.resolve('file'));
  idBrouillon = 2;

  expect(await answer).toBeNull();
});

test('an older request that fails late is ignored, the newest one is not', async () => {
  const { ask } = createVisit();
  const older = ask('notes', Promise.reject(new Error('old')));
  const newer = ask('notes', Promise.reject(new Error('new')));

  expect(await older).toBeNull();
  await expect(newer).rejects.toThrow('new');
});
