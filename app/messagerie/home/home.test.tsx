import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { View } from 'react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import { setInternetConnection } from '@/core/store/globalStatusSlice';
import type { AppDispatch } from '@/core/store/storeReference';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { setUserRights } from '@/nimbra/user/connectedUserInfosSlice';
import type { UserRights } from '@/nimbra/user/rights.types';
import { backButton } from '@/platform/backButton';
import { backEnd } from '@/testing/backEnd';
import { renderWithStore } from '@/testing/renderWithStore';
import { settle, startConnected } from '@/testing/startStore';
import { changePsBoite } from '../boites/boitesActions';
import { changeBoite, setNbConvNonLus } from '../boites/messagerieSlice';
import { WebSocketService } from '../live/WebSocketService';
import { CustomNavigationBar } from './CustomNavigationBar';
import { HomeMainTabs } from './HomeMainTabs';
import { MenuParametres } from './MenuParametres';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));
jest.mock('@/platform/backButton', () => {
  const handlers = new Set<() => boolean>();
  const addListener = (handler: () => boolean) => {
    handlers.add(handler);
    return () => handlers.delete(handler);
  };
  return { backButton: { addListener, press: () => [...handlers].some((handler) => handler()) } };
});

const Stack = createStackNavigator();
const Screen = () => <View />;

let store: ReturnType<typeof startConnected>;
const dispatch = (action: Parameters<AppDispatch>[0]) => void act(() => store.dispatch(action));

beforeEach(async () => {
  jest.spyOn(NavigationService, 'closeDrawer').mockReturnValue();
  store = startConnected();
  store.dispatch(changeBoite({ name: 'tous', menu: 'tous', libelle: 'Tous les messages', options: {} }));
  renderWithStore(
    <NavigationContainer ref={(reference) => NavigationService.setTopLevelNavigator(reference)}>
      <Stack.Navigator>
        <Stack.Screen
          name="BoiteReception"
          component={Screen}
          options={{ headerTitle: () => <CustomNavigationBar tab="messagerie" /> }}
        />
        <Stack.Screen name="Conversation" component={Screen} />
        <Stack.Screen name="PortailTab" component={Screen} />
      </Stack.Navigator>
      <HomeMainTabs />
    </NavigationContainer>,
    store,
  );
  // Lets the icon font load.
  await act(async () => jest.runOnlyPendingTimers());
});

function move(change: () => void): void {
  act(() => {
    change();
    jest.runOnlyPendingTimers();
  });
}

const getSearch = () => store.getState().messagerie.selectedBoite.options?.recherche;
function search(text: string): void {
  const field = screen.getByLabelText('Rechercher');
  fireEvent.changeText(field, text);
  fireEvent(field, 'submitEditing');
}

test('the back button ends a search on the inbox, but not under an opened conversation', () => {
  const press = () => (backButton as typeof backButton & { press: () => boolean }).press();
  fireEvent.press(screen.getByLabelText('Rechercher'));
  search('br ');
  expect(getSearch()).toBeUndefined();
  search('d’Almeida ');
  expect(getSearch()).toBe("d'Almeida");

  move(() => NavigationService.navigate('Conversation'));
  expect(press()).toBe(false);
  expect(getSearch()).toBe("d'Almeida");

  move(() => NavigationService.back());
  act(() => expect(press()).toBe(true));
  expect(getSearch()).toBeNull();
  expect(screen.getByText('Tous les messages')).toBeTruthy();
  expect(press()).toBe(false);
});

test('the header tells what is unread, and for whom one acts', () => {
  const opened = jest.spyOn(WebSocketService, 'openPsInbox').mockReturnValue();
  dispatch(setNbConvNonLus({ tous: 3 }));
  expect(screen.getByLabelText('3 messages non lus')).toBeTruthy();
  expect(screen.queryByText(/Au nom de/)).toBeNull();

  dispatch(changePsBoite(8));
  expect(screen.getByText('Au nom de Dr Tisane')).toBeTruthy();
  expect(store.getState().messagerie.idTechPsCible).toBe(8);

  dispatch(changePsBoite(null));
  expect(screen.queryByText(/Au nom de/)).toBeNull();
  expect(opened.mock.calls).toEqual([[[8]], [[7, 8]]]);
});

const getTabs = () => screen.queryAllByRole('tab').map((tab) => tab.props.accessibilityLabel);

test.each<[UserRights, string[], string]>([
  [
    { CanAccessConversation: true, CanAccessPatientSearch: true },
    ['Accueil', 'Discussions', 'Dossiers'],
    'MessagerieTab',
  ],
  [{ CanAccessConversation: true }, ['Accueil', 'Discussions'], 'MessagerieTab'],
  [{ CanAccessPatientSearch: true }, ['Accueil', 'Dossiers'], 'PortailTab'],
])('the tabs follow the rights %p', (rights, tabs, selected) => {
  expect(getTabs()).toEqual([]);
  dispatch(setUserRights(rights));
  expect(getTabs()).toEqual(tabs);
  expect(store.getState().globalStatus.selectedMainTabRoute).toBe(selected);
});

test('the rights of a colleague never take the user’s own messaging away', () => {
  const isShown = () => getTabs().includes('Discussions');
  const getSelected = () => store.getState().globalStatus.selectedMainTabRoute;
  dispatch(setUserRights({ CanAccessConversation: true }));
  dispatch(setUserAgirAuNomDe(8));
  dispatch(setUserRights({}));
  expect([isShown(), getSelected()]).toEqual([true, 'MessagerieTab']);
  dispatch(setUserAgirAuNomDe(7));
  expect([isShown(), getSelected()]).toEqual([true, 'MessagerieTab']);
});

test('an absence that ended while the phone slept is noticed once the network is back', async () => {
  const isAbsent = () => store.getState().userConnectionInfos.infoStatutConnectedUser?.isAbsent;
  const change = (isOnline: boolean) =>
    act(async () => {
      store.dispatch(setInternetConnection(isOnline));
      await settle();
    });
  backEnd.answers.GetInfosStatut = () => [{ idTechPS: 7, isAbsent: true }];
  renderWithStore(<MenuParametres />, store);
  await change(true);
  expect(isAbsent()).toBe(true);
  backEnd.answers.GetInfosStatut = () => [{ idTechPS: 7, isAbsent: false }];
  await change(false);
  await change(true);
  expect(isAbsent()).toBe(false);
});
