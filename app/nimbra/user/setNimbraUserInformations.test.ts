/** @jest-environment node */
import AsyncStorage from '@react-native-async-storage/async-storage';

import type { AppStore } from '@/core/store/storeReference';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { backEnd, HELD, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { i18nService } from '../services/i18nService';
import { setUserRights } from './connectedUserInfosSlice';
import { getRights } from './rights';
import { setNimbraUserInformations } from './setNimbraUserInformations';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const RIGHTS = { CanAccessConversation: true, CanAccessPatientSearch: false };

let store: AppStore;
const readRights = () => store.getState().connectedUserInfos.userRights;

/** Starts the app again with what the device has stored. */
function startApp(): void {
  store = startConnected();
  backEnd.answers = {
    GetConnectedUserRights: () => RIGHTS,
    GetTranslationsForLang: () => [{ Name: 'MONDAY', Value: 'Lundi' }],
  };
}

const connect = (isOnline: boolean, isCurrent = () => true) =>
  store.dispatch(setNimbraUserInformations({ isOnline, isCurrent }));

beforeEach(async () => {
  await AsyncStorage.clear();
  startApp();
});

test('rights and labels of the last connection serve without network', async () => {
  await connect(true);
  expect(readRights()).toEqual(RIGHTS);
  expect(await AsyncStorage.getItem('userRights')).not.toContain('CanAccess');

  startApp();
  await connect(false);
  expect(readRights()).toEqual(RIGHTS);
  expect(await new i18nService().traduceInfo('Monday')).toBe('Lundi');
  expect(await new i18nService().traduceInfo('Someday')).toBeUndefined();
  expect(backEnd.received).toEqual([]);
});

test('labels that fail take no rights away, and are asked for again', async () => {
  backEnd.answers.GetTranslationsForLang = () => new Refusal(500);
  await connect(true);
  expect(readRights()).toEqual(RIGHTS);
  await connect(true);
  expect(backEnd.names().filter((name) => name === 'GetTranslationsForLang')).toHaveLength(2);
});

test.each([
  ['a failure', () => new Refusal(500)],
  ['nonsense', () => 'bonjour'],
])('%s in place of the rights leaves those that the device has, also at the next start', async (_case, answer) => {
  await connect(true);
  backEnd.answers.GetConnectedUserRights = answer;
  await connect(true);
  expect(readRights()).toEqual(RIGHTS);
  startApp();
  backEnd.answers.GetConnectedUserRights = answer;
  await connect(true);
  expect(readRights()).toEqual(RIGHTS);
});

test('rights that arrive after a logout are nobody’s', async () => {
  let isCurrent = true;
  backEnd.answers.GetConnectedUserRights = () => {
    isCurrent = false;
    return RIGHTS;
  };
  await connect(true, () => isCurrent);
  expect(readRights()).toBeNull();
  expect(await AsyncStorage.getItem('userRights')).toBeNull();
});

test('one’s own rights arrive late and do not count for a colleague, whose unknown rights mean no', async () => {
  const canCreate = () => getRights(store.getState()).user('CanCreatePatients');
  store.dispatch(setUserRights({ CanCreatePatients: true }));
  backEnd.answers.GetConnectedUserRights = () => HELD;
  const connected = connect(true);
  store.dispatch(setUserAgirAuNomDe(8));
  expect(canCreate()).toBe(false);
  await settle();

  store.dispatch(setUserRights({ CanCreatePatients: false }));
  const late = backEnd.take('GetConnectedUserRights');
  expect(late.headers['x-claims-iddelegant']).toBe('7');
  late.answer({ CanCreatePatients: true });
  await connected;
  expect(canCreate()).toBe(false);
});
