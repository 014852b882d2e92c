/** @jest-environment node */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe, setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { backEnd, Refusal } from '@/testing/backEnd';
import { startConnected } from '@/testing/startStore';
import { templates } from '@/treviaform';
import { DataService } from '../offline/DataService';
import { KEYS, writeEntry } from '../offline/offlineEntries';
import { synchronizeForms } from '../offline/synchronizeForms';
import { saveToStorage } from '../offline/waitingForms';
import { canSaveForm } from './form.rules';
import { getFormSource } from './formSources';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const LOU = { Id: 5, FullName: 'Lou ROSEAU' };
const WorkflowInstance = templates.singleStep([templates.field('a', 'text', 'A')]);
const ANSWERS = { fGen_a_st1: 'Un lit' };

let store: ReturnType<typeof startConnected>;

beforeEach(async () => {
  await AsyncStorage.clear();
  store = startConnected();
  await writeEntry(KEYS.templates, [{ AppStepType: { Id: 2 }, WorkflowInstance }]);
});

test.each([
  ['a colleague', 8, '8'],
  ['the professional, by an older version that noted no account', undefined, '7'],
])('the form of a patient saved for %s is sent in that name', async (_, account, sent) => {
  const service = new DataService();
  await service.savePatientsToAsyncStorage(7, account ?? 7, [LOU]);
  if (!account) await writeEntry(KEYS.patient(LOU.Id), LOU);
  // The app starts again without network: the professional then acts for himself, or for somebody else.
  store.dispatch(setInternetConnection(false));
  if (!account) store.dispatch(setUserAgirAuNomDe(8));

  const [patient] = await service.readPatientsFromAsyncStorage(7);
  const source = getFormSource();
  const created = await source.create({ patient, stepTypeId: 2, effectiveDate: new Date() });
  await source.update(await source.open(created), ANSWERS, 'save');

  store.dispatch(setInternetConnection(true));
  backEnd.answers[''] = () => ({ Id: 1, WorkflowInstance });
  expect(await synchronizeForms()).toEqual([]);
  expect(new Set(backEnd.received.map(({ headers }) => headers['x-claims-iddelegant']))).toEqual(new Set([sent]));
});

test('the answers for a colleague can still be read once he has ended the delegation', async () => {
  const form = { Id: 3, PatientId: 5, accountId: 8, State: 'ENCOURS' as const, WorkflowInstance };
  await saveToStorage(form, ANSWERS, 5);
  store.dispatch(setUserConnectionInfos({ listeDelegants: [] }));
  backEnd.answers.GetPatientStepWorkflow = () => new Refusal(403);

  const opened = await getFormSource(form).open(form);
  expect(opened).toMatchObject({ savedDatas: ANSWERS, accountId: 8 });
  expect(canSaveForm(opened)).toBe(false);
  await expect(getFormSource(form).open({ ...form, accountId: 7 })).rejects.toThrow();
});
