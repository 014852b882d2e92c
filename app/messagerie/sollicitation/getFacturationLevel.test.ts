import { configureStore } from '@reduxjs/toolkit';

import { Api } from '../../api/legacy/Api';
import type { AppDispatch } from '../../core/store/storeReference';
import { formulaireExpertSlice } from './formulaireExpertSlice';
import { getFacturationLevel } from './getFacturationLevel';

jest.mock('../../platform/log');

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
  jest.spyOn(Api, 'get').mockResolvedValue(answer);
  const store = configureStore({ reducer: formulaireExpertSlice.reducer });
  await (store.dispatch as AppDispatch)(getFacturationLevel());
  expect(store.getState()).toMatchObject({ facturationLevels: levels, selectedFacturation: levels[0] ?? null });
});
