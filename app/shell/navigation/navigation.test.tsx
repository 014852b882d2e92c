import { NavigationContainer } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { renderWithStore } from '@/testing/renderWithStore';
import { isDrawerSwipeable } from './drawerSwipe';
import { UserConnectedNavigator } from './UserConnectedNavigator';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

beforeEach(() => {
  renderWithStore(
    <NavigationContainer
      ref={(reference) => NavigationService.setTopLevelNavigator(reference)}
      navigationInChildEnabled
    >
      <UserConnectedNavigator homeMainTab="PortailTab" />
    </NavigationContainer>,
  );
});

function move(change: () => void): string {
  act(() => {
    change();
    jest.runOnlyPendingTimers();
  });
  return NavigationService.getCurrentRoute();
}

test('the service reaches routes of other tabs, returns to an open one and rebuilds the messaging stack', () => {
  expect(NavigationService.getCurrentRoute()).toBe('Portail');

  // A route of a tab that isn't shown.
  expect(move(() => NavigationService.navigate({ name: 'SelectableList', params: { title: 'Structures' } }))).toBe(
    'SelectableList',
  );
  expect(screen.getByText('Structures')).toBeTruthy();

  // A route below the shown one is returned to, not opened twice.
  expect(move(() => NavigationService.navigate('PatientsList'))).toBe('PatientsList');
  expect(move(() => NavigationService.navigate('ReceivedCall'))).toBe('ReceivedCall');
  expect(move(() => NavigationService.navigate('Home'))).toBe('PatientsList');

  // The messaging tab is shown, on exactly the given history.
  const conversation = { idConversation: 'c1', sujet: 'Pansement de M. Brume', idTechPsDelegant: 7 };
  const routes = [{ name: 'BoiteReception' }, { name: 'Conversation', params: { conversation } }];
  expect(move(() => NavigationService.resetStack(routes))).toBe('Conversation');
  expect(screen.getByText('Pansement de M. Brume')).toBeTruthy();
  expect(move(() => NavigationService.back())).toBe('BoiteReception');

  expect(move(() => NavigationService.navigate('NoSuchRoute'))).toBe('BoiteReception');
});

test('a swipe opens the drawer only from the first screen of the shown tab', () => {
  const stack = (...names: string[]) => ({ routes: names.map((name) => ({ name })) });
  const drawer = (index: number, messagerie: string[], patients: string[]) => ({
    routes: [
      {
        name: 'HomeTab',
        state: {
          index,
          routes: [
            { name: 'MessagerieTab', state: stack(...messagerie) },
            { name: 'PortailTab' },
            { name: 'Patients', state: stack(...patients) },
          ],
        },
      },
    ],
  });
  expect(isDrawerSwipeable({ routes: [{ name: 'HomeTab' }] })).toBe(true);
  expect(isDrawerSwipeable(drawer(0, ['BoiteReception'], ['PatientsList', 'Task']))).toBe(true);
  expect(isDrawerSwipeable(drawer(0, ['BoiteReception', 'Conversation'], ['PatientsList']))).toBe(false);
  expect(isDrawerSwipeable(drawer(2, ['BoiteReception'], ['PatientsList', 'Task']))).toBe(false);
});
