import { setAppairageRequired } from '@/core/store/globalStatusSlice';
import { startStore } from '@/testing/startStore';
import { pickUp } from './callActions';
import { takeAcceptedCall } from './takeAcceptedCall';

test.each([
  ['at once', 0, false],
  ['the next day', 14 * 3600 * 1000, true],
])('an accepted call is given %s to the first screen that asks, not to the second', (_, delay, isOver) => {
  const store = startStore();
  store.dispatch(setAppairageRequired(false));
  store.dispatch(pickUp({ idConversation: 5 }));
  jest.setSystemTime(Date.now() + delay);
  expect(store.dispatch(takeAcceptedCall())).toEqual({ idConversation: 5, isOver });
  expect(store.dispatch(takeAcceptedCall())).toBeNull();
});
