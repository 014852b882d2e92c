/** @jest-environment node */
import { combineReducers, configureStore } from '@reduxjs/toolkit';

import { registerStore } from '../../core/store/storeReference';
import { setUserConnectionInfos, userConnectionInfosSlice } from '../../core/store/userConnectionInfosSlice';
import type { RootState } from '../../shell/store/RootState';
import { i18nService } from './i18nService';
import { openPlatform, Refusal } from './testing/localPlatform';
import { UserService } from './UserService';

jest.mock('../../platform/build', () => ({
  build: { edition: 'KESTRAL', environment: 'INT', hosts: {}, certificatePrefix: '', autoLogin: '' },
}));
jest.mock('../../platform/http', () => jest.requireActual('./testing/localPlatform'));
jest.mock('../../platform/guid', () => jest.requireActual('../../platform/guid/index.web'));
jest.mock('../../platform/storage', () => ({ storage: {} }));
jest.mock('../../platform/log');

const store = configureStore({ reducer: combineReducers({ userConnectionInfos: userConnectionInfosSlice.reducer }) });
registerStore({ dispatch: store.dispatch, getState: () => store.getState() as RootState });

let platform: Awaited<ReturnType<typeof openPlatform>>;
beforeAll(async () => {
  platform = await openPlatform();
});
afterAll(() => platform.close());
beforeEach(() => {
  platform.received.length = 0;
});

test('each request names the account acted for at that moment', async () => {
  const users = new UserService();
  store.dispatch(setUserConnectionInfos({ idTechPsIdentifie: 12 }));
  await users.GetConnectedUser();
  store.dispatch(setUserConnectionInfos({ idTechPsIdentifie: '30' }));
  await users.GetConnectedUser();

  const [first, second] = platform.received.map(({ headers }) => headers);
  expect(first).toMatchObject({
    'x-claims-iddelegant': '12',
    'client-type': 'Mobile',
    'client-version': '2024.6.24',
    withcredentials: 'true',
  });
  expect(second['x-claims-iddelegant']).toBe('30');
  expect(second['x-logs-idflux']).not.toBe(first['x-logs-idflux']);
});

test('parameters and bodies arrive as the platform reads them', async () => {
  const users = new UserService();
  const address = { Id: 7, Address1: '1 rue des Joncs', ZipCode: '00100', CodeInsee: '00101' };
  await users.GetUserByIds([1, 2]);
  await new i18nService().GetTranslation();
  await users.createUserAddress(5, address);
  await users.updateUserAddress(address);

  const base = '/ferrow-secured/vantor-api/api/';
  const sent = platform.received.map(({ verb, url = '', body }) => [verb, decodeURIComponent(url), body]);
  expect(sent.slice(0, 2)).toEqual([
    ['GET', `${base}admin/User/GetLightUsersByIds?userIds[]=1&userIds[]=2`, ''],
    ['GET', `${base}vantor/Internationalization/GetTranslationsForLang?lang=fr-FR&lastUpdateDateFront=`, ''],
  ]);
  expect(sent.slice(2).map(([, , body]) => JSON.parse(String(body)) as unknown)).toEqual([
    { userId: 5, address1: '1 rue des Joncs', zipcode: '00100', codeInsee: '00101' },
    { addressId: 7, address1: '1 rue des Joncs', zipcode: '00100' },
  ]);
});

test('a refusal reaches the caller with its text, a lost network without an answer', async () => {
  platform.answers.UpdateUserEmail = () => new Refusal(400, 'Adresse refusée');
  await expect(new UserService().UpdateUserEmail('x')).rejects.toMatchObject({
    response: { status: 400, data: { Message: 'Adresse refusée' } },
  });
  platform.close();
  const error: unknown = await new UserService().GetUserProfile().catch((reason: unknown) => reason);
  expect(error).toBeInstanceOf(Error);
  expect((error as { response?: unknown }).response).toBeUndefined();
});
