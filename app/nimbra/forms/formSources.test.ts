/** @jest-environment node */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe, setUserConnectionInfos } from '@/core/store/userConnectionInfosSlice';
import { backEnd, HELD, NO_NETWORK, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { enterAnswers, templates } from '@/treviaform';
import { DataService } from '../offline/DataService';
import { KEYS, writeEntry } from '../offline/offlineEntries';
import { synchronizeForms } from '../offline/synchronizeForms';
import { readWaitingForms, removeWaitingForms, saveToStorage } from '../offline/waitingForms';
import { patientOpened, setPatientData } from '../patient/patientSlice';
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

const MADE = { PatientId: 5, StepTypeId: 2, accountId: 7, EffectiveDateTime: '2024-06-24T08:30:05.678Z' };
const LISTED = { CreatorId: 7, StepTypeId: 2, EffectiveDateTime: '2024-06-24T08:30:05Z' };

test('an answer to a question that the newest form has dropped is shown beside the others, which can be saved', async () => {
  await saveToStorage({ ...MADE, Id: MADE.EffectiveDateTime, State: 'ENCOURS', WorkflowInstance }, ANSWERS, 5);
  const newest = { ...templates.singleStep([templates.field('b', 'text', 'B')]), WofklowInstanceVersionId: 2 };
  backEnd.answers[''] = () => ({ Id: 1, PatientId: 5, State: 'ENCOURS', WorkflowInstance: newest });
  const [{ form }] = await synchronizeForms();

  const source = getFormSource({ Id: 1 });
  const opened = await source.open({ Id: form.createdStepId ?? '' });
  expect(enterAnswers({ workflowInstance: opened.WorkflowInstance, savedDatas: opened.savedDatas }, {})).toEqual({
    ...ANSWERS,
    fGen_b_st1: '',
  });
  await source.update(opened, ANSWERS, 'save');
  expect(await readWaitingForms(5)).toEqual([]);
});

test('online too, the user is told once that the newest form no longer asks a question that he has answered', async () => {
  let asked = ['a', 'b'];
  backEnd.answers.GetPatientStepWorkflow = () => ({
    Id: 1,
    PatientId: 5,
    State: 'ENCOURS',
    WorkflowInstance: {
      ...templates.singleStep(asked.map((id) => templates.field(id, 'text', id.toUpperCase()))),
      WofklowInstanceVersionId: asked.length,
    },
  });
  const source = getFormSource({ Id: 1 });
  const opened = await source.open({ Id: 1 });
  asked = ['b'];
  const save = () => source.update(opened, { ...ANSWERS, fGen_b_st1: 'Une table' }, 'save');
  await expect(save()).rejects.toThrow('ne demande plus « A »');
  expect(backEnd.names()).not.toContain('UpdatePatientStep');
  await save();
  expect(backEnd.names()).toContain('UpdatePatientStep');
});

test.each([
  ['nobody has created yet', undefined, [1, 2, MADE.EffectiveDateTime]],
  ['an interrupted export has created', 2, [1, 2]],
  ['an interrupted export may have created', null, [1, MADE.EffectiveDateTime]],
])('with network, a form made on the device that %s is listed once', async (_, createdStepId, listed) => {
  await saveToStorage({ ...MADE, Id: MADE.EffectiveDateTime, createdStepId, WorkflowInstance }, ANSWERS, 5);
  await saveToStorage({ ...MADE, Id: 1, WorkflowInstance }, ANSWERS, 5);
  backEnd.answers.GetPatientSteps = () => [{ Id: 1 }, { Id: 2, ...LISTED }];
  expect((await getFormSource().list(5)).map(({ Id }) => Id)).toEqual(listed);
});

test('a form that was exported after it was listed opens with its answers', async () => {
  const form = { ...MADE, Id: MADE.EffectiveDateTime, State: 'ENCOURS' as const, WorkflowInstance };
  await saveToStorage(form, ANSWERS, 5);
  backEnd.answers[''] = () => ({ Id: 1, PatientId: 5, State: 'ENCOURS', WorkflowInstance });
  const [listed] = await getFormSource(form).list(5);
  await synchronizeForms();
  expect(await getFormSource(listed).open(listed)).toMatchObject({ Id: 1 });
});

test('a form that the platform reads just before an export sends its answers opens with them', async () => {
  await saveToStorage({ ...MADE, Id: 1, WorkflowInstance }, ANSWERS, 5);
  const served = { Id: 1, PatientId: 5, State: 'ENCOURS', WorkflowInstance, LastUpdateUserId: 0 };
  backEnd.answers.GetPatientStepWorkflow = async () => {
    const before = { ...served };
    served.LastUpdateUserId = 7;
    await removeWaitingForms(5, () => true);
    return before;
  };
  expect(await getFormSource({ Id: 1 }).open({ Id: 1, PatientId: 5 })).toMatchObject({ LastUpdateUserId: 7 });
});

test.each([
  ['has followed', {}, 0],
  ['has failed, which it tells', new Refusal(), 1],
])('an export ends once the correction of a form that it had already sent %s', async (_, answer, left) => {
  const form = { ...MADE, Id: MADE.EffectiveDateTime, State: 'ENCOURS' as const, WorkflowInstance };
  await saveToStorage(form, ANSWERS, 5);
  await saveToStorage({ ...form, Id: '2024-06-24T08:31:00.000Z' }, ANSWERS, 6);
  backEnd.answers[''] = () => ({ Id: 1, PatientId: 5, State: 'ENCOURS', WorkflowInstance });
  backEnd.answers.UpdatePatientStep = () => HELD;
  const source = getFormSource(form);
  const opened = await source.open(form);
  const exported = synchronizeForms();
  const onEnd = jest.fn();
  void exported.then(onEnd);
  await settle();
  backEnd.take('UpdatePatientStep').answer({});
  await settle();
  await source.update(opened, { fGen_a_st1: 'Une table' }, 'save');
  backEnd.take('UpdatePatientStep').answer({});
  await settle();
  expect(onEnd).not.toHaveBeenCalled();
  const correction = backEnd.take('UpdatePatientStep');
  expect(correction.body).toMatchObject({ Data: expect.stringContaining('Une table') as string });
  correction.answer(answer);
  expect(await exported).toHaveLength(left);
  expect(await readWaitingForms(5)).toHaveLength(left);
});

test('a form that has not left the device is deleted at once, also while the export of another hangs', async () => {
  const [sent, deleted] = [1, 2].map((minute) => ({ ...MADE, Id: `2024-06-24T08:0${minute}:00.000Z` }));
  for (const form of [sent, deleted]) await saveToStorage({ ...form, State: 'ENCOURS', WorkflowInstance }, ANSWERS, 5);
  backEnd.answers[''] = () => HELD;
  void synchronizeForms();
  await settle();
  await getFormSource(deleted).remove(deleted);
  expect((await readWaitingForms(5)).map(({ Id }) => Id)).toEqual([sent.Id]);
  backEnd.take('CreatePatientStep').answer(new Refusal());
  await settle();
});

test.each([
  ['wait', false, 'de cet appareil. Le questionnaire lui-même reste sur la plateforme'],
  ['may have arrived', true, 'mais elles ont peut-être déjà été envoyées'],
])('without network, answers that %s are taken back, but not their form of the platform', async (_, isTried, told) => {
  await saveToStorage({ ...MADE, Id: 1, WorkflowInstance }, ANSWERS, 5);
  backEnd.answers = { UpdatePatientStep: () => NO_NETWORK, '': () => ({ Id: 1, WorkflowInstance }) };
  if (isTried) await synchronizeForms();
  store.dispatch(setInternetConnection(false));
  const [form] = await getFormSource().list(5);
  const remove = () => getFormSource(form).remove(form);
  await expect(remove()).rejects.toThrow(told);
  expect(await readWaitingForms(5)).toEqual([]);
  await expect(remove()).rejects.toThrow('hors-connexion');
});

test('a form that is deleted on the platform is not created again by an export of its answers', async () => {
  await saveToStorage({ ...MADE, Id: MADE.EffectiveDateTime, WorkflowInstance, createdStepId: 1 }, ANSWERS, 5);
  const exports: Promise<unknown>[] = [];
  backEnd.answers = {
    GetPatientSteps: () => [{ Id: 1 }],
    DeletePatientStep: async () => {
      exports.push(synchronizeForms());
      await settle();
    },
    GetPatientStepWorkflow: () => new Refusal(404),
  };
  await getFormSource({ Id: 1 }).remove({ Id: 1, PatientId: 5 });
  expect(await Promise.all(exports)).toEqual([[]]);
  expect(backEnd.names()).toEqual(['GetPatientSteps', 'DeletePatientStep']);
});

test('a correction waits for the export of the same form, which would undo it on a platform that takes old versions', async () => {
  await saveToStorage({ ...MADE, Id: MADE.EffectiveDateTime, State: 'ENCOURS', WorkflowInstance }, ANSWERS, 5);
  backEnd.answers[''] = () => ({ Id: 1, PatientId: 5, State: 'ENCOURS', WorkflowInstance });
  backEnd.answers.UpdatePatientStep = () => HELD;
  const exported = synchronizeForms();
  await settle();
  const source = getFormSource({ Id: 1 });
  const saved = source.update(await source.open({ Id: 1, PatientId: 5 }), { fGen_a_st1: 'Une table' }, 'save');
  await settle();
  const countUpdates = () => backEnd.names().filter((name) => name === 'UpdatePatientStep').length;
  expect(countUpdates()).toBe(1);
  backEnd.take('UpdatePatientStep').answer({});
  await settle();
  expect(countUpdates()).toBe(2);
  backEnd.take('UpdatePatientStep').answer({});
  await Promise.all([exported, saved]);
});

test('without network, a delegate’s form stays listed although his patient has been read again', async () => {
  store.dispatch(patientOpened({ patient: { ...LOU, accountId: 8 }, visitId: 1 }));
  store.dispatch(setPatientData(LOU));
  store.dispatch(setInternetConnection(false));
  await saveToStorage({ ...MADE, Id: MADE.EffectiveDateTime, accountId: 8, WorkflowInstance }, ANSWERS, 5);
  expect(await getFormSource().list(5)).toHaveLength(1);
});

test.each([
  ['needs a structure', { IsStructureMandatory: true }],
  ['belongs to a grid', { Mode: 'GridView' }],
])('without network, no form is made that %s', async (_, type) => {
  await writeEntry(KEYS.templates, [{ AppStepType: { Id: 2, ...type }, WorkflowInstance }]);
  store.dispatch(setInternetConnection(false));
  const creation = getFormSource().create({ patient: LOU, stepTypeId: 2, effectiveDate: new Date() });
  await expect(creation).rejects.toThrow('n’est pas disponible hors-connexion');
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
