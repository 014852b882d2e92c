import { formatDate } from '@/core/dates';
import { getAccountActivity } from './accountActivity';

const NOW = formatDate('2024-06-24T12:00:00Z');
const RECENT = '2024-05-26T12:00:00Z';
const OLD = '2024-05-24T12:00:00Z';

// Each case: icon of an edition that tells the states apart, icon of the others, whether the account is recent.
test.each([
  [undefined, 'user-slash', 'user-times', false],
  [{}, 'user-times', 'user-times', false],
  [{ LastConnection: RECENT }, 'user-check', 'user-check', true],
  [{ LastConnection: null, LastConnectionDate: RECENT }, 'user-check', 'user-check', true],
  [{ LastConnection: OLD, LastConnectionDate: RECENT }, 'user-clock', 'user-times', false],
  [{ Enabled: false, LastConnection: RECENT }, 'user-slash', 'user-check', true],
  [{ IsPersonneMorale: true, Enabled: false, LastConnection: RECENT }, 'users', 'users', true],
])('%j', (user, withStates, without, isRecent) => {
  expect(getAccountActivity(user, true, NOW)).toMatchObject({ iconName: withStates, isRecent });
  expect(getAccountActivity(user, false, NOW)).toMatchObject({ iconName: without, isRecent });
});
