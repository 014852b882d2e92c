/** @jest-environment node */
import { backEnd } from '@/testing/backEnd';
import { startConnected } from '@/testing/startStore';
import { byIdentity } from './pickPatients';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

test.each([49, 110])('of %i patients the chooser shows up to fifty, and says when there may be more', async (count) => {
  const store = startConnected();
  backEnd.answers.SearchPatients = ({ query }) => ({
    Patients: Array.from({ length: Math.min(count, Number(query.limit)) }, (_, Id) => ({ Id })),
  });
  const found = await byIdentity().searchFunction([{ type: 'input' }, { type: 'input' }]);
  expect(found).toHaveLength(Math.min(count, 50));
  expect(store.getState().event.toastMessage ?? '').toMatch(count > 50 ? /préciser votre recherche/ : /^$/);
});
