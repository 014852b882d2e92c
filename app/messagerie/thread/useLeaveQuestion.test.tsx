import { act } from '@testing-library/react-native';

import { alert } from '@/platform/alert';
import { backEnd, HELD } from '@/testing/backEnd';
import { aDetail, aRow } from '@/testing/records';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { leaveConversation } from '../conversation/conversationActions';
import { enterConversation } from '../conversation/enterConversation';
import { useLeaveQuestion } from './useLeaveQuestion';

jest.mock('@/platform/alert', () => ({ alert: jest.fn() }));

function Thread() {
  useLeaveQuestion();
  return null;
}

test.each([
  [1, true],
  [2, false],
])('after the question about conversation 1, "Oui" while %i is open leaves one: %s', async (open, isLeft) => {
  const store = startConnected();
  backEnd.answers = { '/Chat/1': () => aDetail(1), '/Chat/2': () => aDetail(2), '/quitter': () => HELD };
  renderWithStore(<Thread />, store);
  await act(async () => {
    await store.dispatch(enterConversation(aRow(1)));
    void store.dispatch(leaveConversation(false));
    await settle();
  });
  // A tapped notification opens another conversation below the system's alert.
  if (open !== 1) await act(() => store.dispatch(enterConversation(aRow(open))));
  const buttons = jest.mocked(alert).mock.lastCall?.[2];
  await act(async () => {
    buttons?.find(({ text }) => text === 'Oui')?.onPress?.();
    await settle();
  });
  expect(backEnd.isAsked('/quitter')).toBe(isLeft);
});
