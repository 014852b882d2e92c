import { act, render, screen } from '@testing-library/react-native';

import { configurePush } from '@/auth/notifications/configurePush';
import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { NavigationService } from '@/core/navigation/NavigationService';
import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { WebSocketService } from '@/messagerie/live/WebSocketService';
import { appState, type AppStateValue } from '@/platform/appState';
import { backButton } from '@/platform/backButton';
import { push } from '@/platform/push';
import { splash } from '@/platform/splash';
import { backEnd } from '@/testing/backEnd';
import { settle, startConnected, startStore } from '@/testing/startStore';
import { App } from './App';
// Loads the rest of the app now, so that the first test isn't slowed by it.
import './behindFirstScreen';

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@/platform/splash', () => ({ splash: { keep: async () => true, hide: jest.fn(async () => undefined) } }));
jest.mock('@/auth/notifications/configurePush', () => ({ configurePush: jest.fn(async () => undefined) }));
jest.mock('@/platform/push', () => ({
  push: { onForegroundPress: () => () => undefined, cancelDisplayed: jest.fn(), setBadgeCount: jest.fn() },
}));
jest.mock('@/platform/network', () => ({ network: { addListener: () => () => undefined } }));

const WARNING = "Appuyer à nouveau sur retour pour quitter l'application";

const wait = (milliseconds?: number) => act(() => settle(milliseconds));

let pressBack: () => boolean;
const stateListeners = new Set<(state: AppStateValue) => void>();
const moveApp = (state: AppStateValue) => stateListeners.forEach((listener) => listener(state));

async function open() {
  render(<App />);
  for (let step = 0; step < 4; step += 1) await wait();
}

beforeEach(() => {
  jest.spyOn(backButton, 'addListener').mockImplementation((handler) => {
    pressBack = handler;
    return () => undefined;
  });
  jest.spyOn(appState, 'addListener').mockImplementation((listener) => {
    stateListeners.add(listener);
    return () => stateListeners.delete(listener);
  });
});
afterEach(() => jest.restoreAllMocks());

test('a first start ends the splash screen on the pairing, and asks for the switches behind it', async () => {
  backEnd.reset();
  startStore();
  await open();

  expect(screen.getByLabelText('Saisissez votre identifiant')).toBeTruthy();
  expect(splash.hide).toHaveBeenCalled();
  expect(backEnd.names()).toContain('GetFeaturesConfigurationsMobile');
});

test('on the inbox only a second press within two seconds leaves the app; elsewhere the first one goes back', async () => {
  startConnected();
  await open();
  const isHeld = () => {
    let isConsumed = false;
    act(() => void (isConsumed = pressBack()));
    return isConsumed;
  };

  expect(isHeld()).toBe(true);
  expect(screen.getByText(WARNING)).toBeTruthy();
  await wait(2100);
  expect(isHeld()).toBe(true);
  await wait(1900);
  expect(isHeld()).toBe(false);

  await wait(3000);
  act(() => NavigationService.navigate('Absence'));
  await wait();
  expect(isHeld()).toBe(false);
  expect(screen.queryByText(WARNING)).toBeNull();
});

test.each<[AppStateValue[], boolean, string[], string[]]>([
  [
    ['background', 'active'],
    true,
    ['permission', 'socket of 7', 'certificate', 'notifications', 'badge 0'],
    ['connecte', 'GetInfosStatut'],
  ],
  [['inactive', 'active', 'active'], false, ['permission', 'certificate', 'notifications', 'badge 0'], []],
  [['inactive', 'background'], true, [], []],
])('after %j, online: %s, the app renews %j and asks for %j', async (states, isOnline, expected, questions) => {
  const store = startConnected();
  await open();
  const renewed: string[] = [];
  const note = async (what: string) => void renewed.push(what);
  jest.mocked(configurePush).mockImplementation(() => note('permission'));
  jest.spyOn(WebSocketService, 'startConnection').mockImplementation((id) => note(`socket of ${id}`));
  jest.spyOn(ClientCertificate, 'reconnect').mockImplementation(() => note('certificate'));
  jest.spyOn(push, 'cancelDisplayed').mockImplementation(() => note('notifications'));
  jest.spyOn(push, 'setBadgeCount').mockImplementation((count) => note(`badge ${count}`));

  act(() => void store.dispatch(setInternetConnection(isOnline)));
  backEnd.received = [];
  act(() => states.forEach(moveApp));
  expect(renewed).toEqual(expected);
  await wait();
  expect(backEnd.names().filter((name) => /^(connecte|GetInfosStatut)$/.test(name))).toEqual(questions);
});
