import { backEnd } from '@/testing/backEnd';
import { startConnected } from '@/testing/startStore';
import { readCategories, readConfig } from './readCategories';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

test.each([
  ['numbers', Number],
  ['texts', String],
])('a category holds its alerts if the platform writes identifiers as %s', async (_, write) => {
  startConnected();
  const category = { AlertCategoryId: 1, AlertLabel: 'Tâches' };
  const alert = { AlertCategoryId: write(1), AlertId: write(5), IsPushAlert: true };
  backEnd.answers.GetAlertUserConfigs = () => [category, alert, { ...alert, AlertCategoryId: write(2) }];
  expect(await readCategories(7, false)).toEqual([{ ...category, notifTemp: [alert] }]);
  expect(await readConfig(7, false, { AlertCategoryId: 1, AlertId: 5 })).toEqual(alert);
});
