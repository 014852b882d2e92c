/** @jest-environment node */
import type { AppStore } from '@/core/store/storeReference';
import { setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { backEnd, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { startConnected } from '@/testing/startStore';
import { UserGroupService } from '../userGroups/UserGroupService';
import { FormService } from './FormService';
import { i18nService } from './i18nService';
import { PatientService } from './PatientService';
import { StepTypeService } from './StepTypeService';
import { TaskService } from './TaskService';
import { UserRelationService } from './UserRelationService';
import { UserService } from './UserService';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

let store: AppStore;
beforeEach(() => {
  store = startConnected();
});

test('each request names the account acted for when it was made, even if another is chosen before it is sent', async () => {
  const users = new UserService();
  store.dispatch(setUserConnectionInfos({ idTechPsIdentifie: 12 }));
  const made = users.GetUserProfile();
  store.dispatch(setUserConnectionInfos({ idTechPsIdentifie: '30' }));
  await Promise.all([made, users.GetUserProfile()]);

  const [first, second] = backEnd.received.map(({ headers }) => headers);
  expect(first).toMatchObject({
    'x-claims-iddelegant': '12',
    'client-type': 'Mobile',
    'client-version': expect.stringMatching(/^\d+\.\d+\.\d+$/),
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
  const sent = backEnd.received.map(({ request, url, body }) => {
    const { pathname, search } = new URL(url);
    return [request.split(' ')[0], decodeURIComponent(pathname + search), body];
  });
  expect(sent.slice(0, 2)).toEqual([
    ['GET', `${base}admin/User/GetLightUsersByIds?userIds[]=1&userIds[]=2`, undefined],
    ['GET', `${base}vantor/Internationalization/GetTranslationsForLang?lang=fr-FR&lastUpdateDateFront=`, undefined],
  ]);
  expect(sent.slice(2).map(([, , body]) => body)).toEqual([
    { userId: 5, address1: '1 rue des Joncs', zipcode: '00100', codeInsee: '00101' },
    { addressId: 7, address1: '1 rue des Joncs', zipcode: '00100' },
  ]);
});

test('null elements are dropped, except where each element answers a key', async () => {
  backEnd.answers[''] = () => [null, { Id: 5, Roles: [null] }];
  expect((await new UserService().GetUserByIds([5, 6])).data).toEqual([{ Id: 5, Roles: [] }]);
  backEnd.answers[''] = () => [null, { Data: [] }];
  expect((await new FormService().getFormListByKey(['PAYS', 'LIEUX_DECES'])).data).toEqual([null, { Data: [] }]);
});

const [groups, relations, tasks] = [new UserGroupService(), new UserRelationService(), new TaskService()];
const askTasks = () => tasks.GetTasksForDashboard('', [], [], '', '', 1);
const askPatients = () => new PatientService().searchPatients({});

test.each<[string, () => Promise<unknown>, unknown, unknown]>([
  ['rights without a kind of form', () => new StepTypeService().GetUserRightsOnStepTypes(1), null, { data: [] }],
  ['nobody who delegates', () => relations.GetUserRelationsCible(1), null, { data: [] }],
  ['no possible recipient', () => new UserService().GetAllActiveUsers(), null, { data: [] }],
  ['a granted delegation', () => relations.GetUserRelations(1), [{}], { data: [{ DossierDelegationState: 0 }] }],
  ['no tasks', askTasks, {}, {}],
  ['tasks under another name', askTasks, { Tasks: [] }, 'failure'],
  ['patients under another name', askPatients, { Results: [] }, 'failure'],
  ['groups in a record', () => groups.GetValidatedUserGroupsByUserId(1), { Groups: [] }, 'failure'],
  ['groups under another name', () => groups.GetUserGroupsByUserId(1), { Groups: [] }, 'failure'],
])('%s', async (_, ask, answer, expected) => {
  backEnd.answers[''] = () => answer;
  expect([await ask().catch(() => 'failure')]).toMatchObject([expected]);
});

test('a refusal reaches the caller with its text, a lost network without an answer', async () => {
  backEnd.answers.UpdateUserEmail = () => new Refusal(400, JSON.stringify({ Message: 'Adresse refusée' }));
  await expect(new UserService().UpdateUserEmail('x')).rejects.toMatchObject({
    response: { status: 400, data: { Message: 'Adresse refusée' } },
  });
  backEnd.answers.GetUserProfile = () => NO_NETWORK;
  const error: unknown = await new UserService().GetUserProfile().catch((reason: unknown) => reason);
  expect(error).toBeInstanceOf(Error);
  expect((error as { response?: unknown }).response).toBeUndefined();
});
