import { act, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import type { ScreenProps } from '@/core/navigation/routes';
import { backEnd } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { UserGroupEditScreen } from './UserGroupEditScreen';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

function editor(params: object) {
  const props = { route: { params }, navigation: { setParams: () => undefined } };
  return <UserGroupEditScreen {...(props as unknown as ScreenProps<'UserGroupEdit'>)} />;
}

test('opened again from a conversation, the editor keeps nobody of the group that it showed', async () => {
  const store = startConnected();
  backEnd.answers.GetUserById = () => ({ Id: 8, FullName: 'Dr Givre' });
  renderWithStore(editor({ userGroup: { Id: 1, Members: [{ UserId: 7, User: { FullName: 'Dr Brume' } }] } }), store);
  screen.rerender(<Provider store={store}>{editor({ userGroupMemberIds: [8] })}</Provider>);
  await act(() => settle());
  expect(screen.getByText('Dr Givre')).toBeTruthy();
  expect(screen.queryByText('Dr Brume')).toBeNull();
});
