import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { setNotesRefresh } from '@/core/store/eventSlice';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { openPatientRecord } from '../patient/patientVisit';
import { useNewsFeed } from './useNewsFeed';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const [FIRST, MORE] = ['GetPatientNewsForPatient', 'LoadMorePatientNews'];
const page = (...ids: number[]) => ids.map((Id) => ({ Id, ActionDate: `date ${Id}` }));

async function openFeed() {
  const store = startConnected();
  store.dispatch(openPatientRecord({ Id: 1 }));
  backEnd.answers = { [FIRST]: () => page(1, 0, 2), [MORE]: () => HELD };
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(useNewsFeed, { wrapper });
  const run = async (step: (feed: typeof result.current) => unknown) => {
    act(() => void step(result.current));
    await act(() => settle());
    return result.current.items.map(({ Id }) => Id);
  };
  await run(() => null);
  return { store, run, more: () => run((feed) => feed.loadMore()) };
}

test('one page is asked at a time, a failure keeps the list, and nothing follows an empty page', async () => {
  const { run, more } = await openFeed();
  await more();
  await more();
  expect(await run(() => backEnd.take(MORE).answer(new Refusal()))).toEqual([1, 2]);
  await more();
  expect(await run(() => backEnd.take(MORE).answer(page(3)))).toEqual([1, 2, 3]);
  await more();
  await run(() => backEnd.take(MORE).answer([]));
  await more();
  const asked = backEnd.received.filter(({ name }) => name === MORE);
  expect(asked.map(({ query }) => query.startDate)).toEqual(['date 2', 'date 2', 'date 3']);
});

test('a page of an older filter is dropped, and each mode keeps its own selection', async () => {
  const { store, run, more } = await openFeed();
  await more();
  await run((feed) => feed.toggleFilter(2));
  expect(backEnd.received.at(-1)?.query).toMatchObject({ 'alertFilter[]': '2', filterOnlyCahierLiaison: 'false' });
  expect(await run(() => backEnd.take(MORE).answer(page(3)))).toEqual([1, 2]);

  backEnd.received = [];
  await run(() => store.dispatch(setNotesRefresh(true)));
  await run((feed) => feed.toggleFilter(5));
  const always = { patientId: '1', startDate: '', categoryId: '', filterOnlyCahierLiaison: 'true' };
  expect(backEnd.received.map(({ query }) => query)).toEqual([always, { ...always, 'shareStatusFilter[]': 'Privé' }]);
});
