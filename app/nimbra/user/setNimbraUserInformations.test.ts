/** @jest-environment node */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { combineReducers, configureStore } from '@reduxjs/toolkit';

import { type AppDispatch, registerStore } from '../../core/store/storeReference';
import { userConnectionInfosSlice } from '../../core/store/userConnectionInfosSlice';
import type { RootState } from '../../shell/store/RootState';
import { i18nService } from '../services/i18nService';
import { openPlatform, Refusal } from '../services/testing/localPlatform';
import { connectedUserInfosSlice } from './connectedUserInfosSlice';
import { setNimbraUserInformations } from './setNimbraUserInformations';

jest.mock('../../platform/build', () => ({
  build: { edition: 'KESTRAL', environment: 'INT', hosts: {}, certificatePrefix: '', autoLogin: '' },
}));
jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('../../platform/http', () => jest.requireActual('../services/testing/localPlatform'));
jest.mock('../../platform/guid', () => jest.requireActual('../../platform/guid/index.web'));
jest.mock('../../platform/keychain', () => jest.requireActual('../../auth/testing/fakeKeychain'));
jest.mock('../../platform/log');

const RIGHTS = { CanAccessConversation: true, CanAccessPatientSearch: false };

let platform: Awaited<ReturnType<typeof openPlatform>>;
let dispatch: AppDispatch;
let readRights: () => unknown;

function startApp(): void {
  const store = configureStore({
    reducer: combineReducers({
      connectedUserInfos: connectedUserInfosSlice.reducer,
      userConnectionInfos: userConnectionInfosSlice.reducer,
    }),
  });
  dispatch = store.dispatch as AppDispatch;
  readRights = () => store.getState().connectedUserInfos.userRights;
  registerStore({ dispatch, getState: () => store.getState() as RootState });
}

const connect = (isOnline: boolean, isCurrent = () => true) =>
  dispatch(setNimbraUserInformations({ isOnline, isCurrent }));

beforeAll(async () => {
  platform = await openPlatform();
});
afterAll(() => platform.close());
beforeEach(async () => {
  await AsyncStorage.clear();
  platform.received.length = 0;
  platform.answers.GetConnectedUserRights = () => RIGHTS;
  platform.answers.GetTranslationsForLang = () => [{ Name: 'MONDAY', Value: 'Lundi' }];
  startApp();
});

test('rights and labels of the last connection serve without network', async () => {
  await connect(true);
  expect(readRights()).toEqual(RIGHTS);
  expect(await AsyncStorage.getItem('userRights')).not.toContain('CanAccess');

  startApp();
  platform.received.length = 0;
  await connect(false);
  expect(readRights()).toEqual(RIGHTS);
  expect(await new i18nService().traduceInfo('Monday')).toBe('Lundi');
  expect(await new i18nService().traduceInfo('Someday')).toBeUndefined();
  expect(platform.received).toEqual([]);
});

test('labels that fail take no rights away, and are asked for again', async () => {
  platform.answers.GetTranslationsForLang = () => new Refusal(500);
  await connect(true);
  expect(readRights()).toEqual(RIGHTS);
  await connect(true);
  expect(platform.received.filter(({ url }) => url?.includes('GetTranslationsForLang'))).toHaveLength(2);
});

test.each([
  ['a failure', () => new Refusal(500)],
  ['nonsense', () => 'bonjour'],
])('%s in place of the rights leaves those that the device has', async (_case, answer) => {
  await connect(true);
  platform.answers.GetConnectedUserRights = answer;
  await connect(true);
  expect(readRights()).toEqual(RIGHTS);
  startApp();
  await connect(false);
  expect(readRights()).toEqual(RIGHTS);
});

test('rights that arrive after a logout are nobody’s', async () => {
  let isCurrent = true;
  platform.answers.GetConnectedUserRights = () => {
    isCurrent = false;
    return RIGHTS;
  };
  await connect(true, () => isCurrent);
  expect(readRights()).toBeNull();
  expect(await AsyncStorage.getItem('userRights')).toBeNull();
});
