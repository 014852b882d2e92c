import { CommonActions } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { type Container, NavigationService } from '@/core/navigation/NavigationService';
import type { RouteTarget } from '@/core/navigation/routes';
import { setMainTab } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe, setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { renderNavigator } from '@/testing/renderNavigator';
import { settle, startConnected, startStore } from '@/testing/startStore';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { isDrawerSwipeable } from './drawerSwipe';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

let store: ReturnType<typeof startStore>;
let container: Container | null;

beforeEach(() => {
  store = startStore();
  store.dispatch(setMainTab('PortailTab'));
  renderNavigator(store, (reference) => (container = reference));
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

  const validateFunction = jest.fn();
  // Opens a route of a tab that isn't shown.
  expect(
    move(() =>
      NavigationService.navigate({ name: 'SelectableList', params: { title: 'Structures', validateFunction } }),
    ),
  ).toBe('SelectableList');
  expect(screen.getByText('Structures')).toBeTruthy();

  // Opening a route that is already open below goes back to it, and opens no second one.
  move(() => store.dispatch(setMainTab('Patients')));
  expect(move(() => NavigationService.navigate('PatientsList'))).toBe('PatientsList');
  expect(move(() => NavigationService.navigate({ name: 'ReceivedCall', params: {} }))).toBe('ReceivedCall');
  expect(move(() => NavigationService.navigate('Home'))).toBe('PatientsList');

  // Shows the messaging tab with exactly the given screens.
  const conversation = { idConversation: 'c1', sujet: 'Pansement de M. Brume', idTechPsDelegant: 7 };
  move(() => store.dispatch(setMainTab('MessagerieTab')));
  const routes: RouteTarget[] = [{ name: 'BoiteReception' }, { name: 'Conversation', params: { conversation } }];
  expect(move(() => NavigationService.resetStack(routes))).toBe('Conversation');
  expect(screen.getByText('Pansement de M. Brume')).toBeTruthy();
  expect(move(() => NavigationService.back())).toBe('BoiteReception');

  // @ts-expect-error An unknown route doesn't compile.
  expect(move(() => NavigationService.navigate('NoSuchRoute'))).toBe('BoiteReception');
});

test('closing a screen leads to the tab from which it was opened, step by step', () => {
  const { navigate, back } = NavigationService;
  const openThread = (sujet: string) => () => {
    navigate('BoiteReception');
    navigate({ name: 'Conversation', params: { conversation: { sujet } } });
  };
  move(openThread('Pansement'));
  move(() => navigate({ name: 'NotFound', params: { message: 'Dossier fermé' } }));
  move(() => navigate({ name: 'SelectableList', params: { validateFunction: jest.fn() } }));
  expect([move(back), move(back)]).toEqual(['NotFound', 'Conversation']);

  // A conversation that replaces another one leads back to the same tab.
  move(openThread('Radio'));
  expect(move(back)).toBe('Portail');

  // A conversation that was open already leads back to the screen from which it was called.
  move(openThread('Radio'));
  move(() => navigate({ name: 'NotFound', params: { message: 'Dossier fermé' } }));
  move(() => navigate('Conversation'));
  expect([move(back), move(back)]).toEqual(['NotFound', 'Portail']);
});

test('a task typed for one account is gone when another is acted for, also behind another tab', async () => {
  move(startConnected);
  move(() => NavigationService.navigate('Task'));
  move(() => NavigationService.navigate({ name: 'AddTask', params: {} }));
  move(() => NavigationService.navigate('BoiteReception'));
  expect(move(() => store.dispatch(setUserAgirAuNomDe(8)))).toBe('BoiteReception');
  expect(NavigationService.isOpen('AddTask')).toBe(false);
  expect(move(() => NavigationService.navigate('Patients'))).toBe('PatientsList');
  await act(() => settle());
});

test('a title names the colleague for whom the user acts, also if both have the same name', async () => {
  move(startConnected);
  store.dispatch(setUserConnectionInfos({ libelle: 'Dr Tisane' }));
  store.dispatch(setUserAgirAuNomDe(8));
  move(() => NavigationService.navigate('Profil'));
  expect(screen.getByText('Profil de Dr Tisane')).toBeTruthy();
  await act(() => settle());
});

test("a header's button calls the screen's latest function, also after the route was opened again", () => {
  const validateFunction = jest.fn();
  const open = () => openSelectableList({ listToDisplay: [{ Id: 1, Name: 'Clinique' }], validateFunction });
  move(open);
  move(open);
  fireEvent.press(screen.getByText('Clinique'));
  move(() => fireEvent.press(screen.getByLabelText('Valider')));
  expect(validateFunction.mock.calls).toEqual([[[{ Id: 1, Name: 'Clinique' }]]]);
});

test('a screen that can not be drawn falls alone, sends nothing, and is drawn again on demand', () => {
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  const validateFunction = jest.fn();
  const clinique = { Id: 1, Name: 'Clinique' };
  let isBroken = false;
  const choose = () => fireEvent.press(screen.getByText('Clinique'));
  const validate = () => move(() => fireEvent.press(screen.getByLabelText('Valider')));
  const spoil = () => {
    isBroken = true;
    const alreadySelectedList = {
      *[Symbol.iterator]() {
        if (isBroken) throw new Error('This list can not be read.');
      },
    };
    move(() => container?.dispatch(CommonActions.setParams({ alreadySelectedList })));
  };
  move(() => openSelectableList({ listToDisplay: [clinique], validateFunction }));
  choose();
  spoil();
  validate();
  expect(validateFunction).not.toHaveBeenCalled();

  isBroken = false;
  move(() => fireEvent.press(screen.getByText('Réessayer')));
  choose();
  validate();
  expect(validateFunction.mock.calls).toEqual([[[clinique]]]);

  move(() => openSelectableList({ listToDisplay: [clinique], validateFunction }));
  spoil();
  expect(move(() => fireEvent.press(screen.getByText('Retour')))).toBe('Portail');
  logged.mockRestore();
});

test.each<[string, RouteTarget]>([
  ['drawn', { name: 'ConsultNote', params: { text: 'TA < 10', title: { fr: 'Chute' } as never } }],
  ['read', { name: 'NotificationCategory', params: { FromList: null as never, isPersonneMorale: false } }],
])('a header whose title can not be %s leaves the app and the way back', (_, target) => {
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(move(() => NavigationService.navigate(target))).toBe(target.name);
  move(() => fireEvent.press(screen.getAllByLabelText('Retour')[0]));
  expect(NavigationService.getCurrentRoute()).toBe('Portail');
  logged.mockRestore();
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
