import { backEnd } from '@/testing/backEnd';
import { startConnected } from '@/testing/startStore';
import { getFacturationLevel } from './getFacturationLevel';

const TLE1 = { label: 'TLE1', value: 4 };

test.each([
  [
    ['TLE1', 'TLE2'],
    [
      { label: 'TLE1', value: 0 },
      { label: 'TLE2', value: 1 },
    ],
  ],
  [[TLE1], [TLE1]],
  [undefined, []],
])('the levels %j are kept as %j, the first one selected', async (answer, levels) => {
  const store = startConnected();
  backEnd.answers[''] = () => answer;
  await store.dispatch(getFacturationLevel());
  expect(store.getState().formulaireExpert).toMatchObject({
    facturationLevels: levels,
    selectedFacturation: levels[0] ?? null,
  });
});
