import { startStore } from '@/testing/startStore';
import { setCallIdConversation } from './visioSlice';
import { takeAcceptedCall } from './takeAcceptedCall';

test('an accepted call is joined by the first screen that asks, not by the second', () => {
  const store = startStore();
  store.dispatch(setCallIdConversation(5));
  expect([store.dispatch(takeAcceptedCall()), store.dispatch(takeAcceptedCall())]).toEqual([5, null]);
});
