/** @jest-environment node */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { pairingRecord } from '@/auth/connection/pairingRecord';
import { store } from '@/core/store/storeReference';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { backEnd, NO_NETWORK, type Received, Refusal } from '@/testing/backEnd';
import { settle, startConnected } from '@/testing/startStore';
import { templates, type ValuesMap } from '@/treviaform';
import { type FilledStep, getChangedAnswers } from '../answers/answers.rules';
import { readPatient } from '../patient/readPatient';
import type { FormRecord } from '../services/FormService.types';
import { DataService } from './DataService';
import { claimOfflineEntries, KEYS, writeEntry } from './offlineEntries';
import { synchronizeForms } from './synchronizeForms';
import { type Move, readStep, updatePlatformForm } from './updatePlatformForm';
import { readAllWaitingForms, readWaitingForms, removeWaitingForms, saveToStorage, takeTurn } from './waitingForms';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const DAY = 24 * 3600 * 1000;
const instant = (milliseconds: number) => new Date(milliseconds).toISOString();

const anInstance = (value: string, version: number) => ({
  ...templates.singleStep([templates.field('a', 'text', 'A', { value }), templates.field('b', 'checkbox', 'B')]),
  WofklowInstanceVersionId: version,
});

const MOMENT = '2024-06-24T08:30:05.678Z';

const save = (patientId: number, form: FormRecord, answer = 'Plimouf') =>
  saveToStorage(
    {
      StepTypeId: 2,
      State: 'ENCOURS',
      accountId: 7,
      EffectiveDateTime: MOMENT,
      WorkflowInstance: anInstance('', 0),
      ...form,
    },
    { fGen_a_st1: answer },
    patientId,
  );

interface ServedStep {
  patientId: number;
  answer: string;
  version: number;
  index: number;
  isClosed: boolean;
  LastUpdateUserId?: number;
  /** What the platform lists of a form: its author, its kind and its date, without thousandths. */
  listed?: object;
}
let steps: ServedStep[];

const aStep = (patientId: number, answer: string, version = 1): ServedStep => {
  return { patientId, answer, version, index: 1, isClosed: false };
};

/**
 * Plays a platform that numbers its forms from 1. It takes answers to an old version too, and to a closed form, and gives
 * null for an empty list.
 */
function serveSteps() {
  backEnd.answers = {
    CreatePatientStep: ({ body, headers }) => {
      const { patientId, stepTypeId, effectiveDate } = body as Record<'patientId' | 'stepTypeId', number> & {
        effectiveDate: string;
      };
      const listed = {
        CreatorId: Number(headers['x-claims-iddelegant']),
        StepTypeId: stepTypeId,
        EffectiveDateTime: effectiveDate.replace(/\.\d+/, ''),
      };
      return { Id: steps.push({ ...aStep(patientId, ''), listed }) };
    },
    GetPatientSteps: ({ query }) => {
      const ofPatient = steps.flatMap(({ patientId, listed }, index) =>
        String(patientId) === query.patientId ? { Id: index + 1, ...listed } : [],
      );
      return ofPatient.length > 0 ? ofPatient : null;
    },
    GetPatientStepWorkflow: ({ query }) => {
      const Id = Number(query.patientStepId);
      const { answer, version, index, isClosed, LastUpdateUserId } = steps[Id - 1];
      const WorkflowInstance = { ...anInstance(answer, version), CurrentStepIndex: index };
      return { Id, State: isClosed ? 'CLOTURE' : 'ENCOURS', LastUpdateUserId, WorkflowInstance };
    },
    UpdatePatientStep: ({ body }) => {
      const sent = body as {
        PatientStepId: number;
        IncrementStep: boolean;
        CloseWorkflow: boolean;
        Data: string;
      };
      const step = steps[sent.PatientStepId - 1];
      const { fGen_a_st1: answer = step.answer } = JSON.parse(sent.Data) as ValuesMap;
      const index = step.index + Number(sent.IncrementStep);
      Object.assign(step, { answer, index, version: step.version + 1, isClosed: sent.CloseWorkflow });
      return { WorkflowInstanceVersionId: step.version };
    },
  };
}

function cut(name: string, isDone: boolean) {
  const answer = backEnd.answers[name];
  backEnd.answers[name] = (received: Received) => {
    if (isDone) answer(received);
    return NO_NETWORK;
  };
}

beforeEach(async () => {
  startConnected();
  await AsyncStorage.clear();
  steps = [];
  serveSteps();
});

test.each([
  ['CreatePatientStep', false, 'ENCOURS'],
  ['CreatePatientStep', true, 'ENCOURS'],
  ['GetPatientStepWorkflow', true, 'ENCOURS'],
  ['UpdatePatientStep', false, 'CLOTURE'],
  ['UpdatePatientStep', true, 'ENCOURS'],
  ['UpdatePatientStep', true, 'CLOTURE'],
] as const)('a form arrives once after a cut at %s (done: %s, %s)', async (name, isDone, State) => {
  await save(5, { Id: instant(1), State });
  cut(name, isDone);
  expect(await synchronizeForms()).toMatchObject([{ refusal: undefined }]);
  // The form is saved again between the two runs, by a screen that doesn't know of the first one.
  await save(5, { Id: instant(1), State });
  serveSteps();
  expect(await synchronizeForms()).toEqual([]);
  expect(steps).toMatchObject([{ patientId: 5, answer: 'Plimouf', isClosed: State === 'CLOTURE' }]);
  expect(await readAllWaitingForms()).toEqual([]);
});

test.each([
  ['were created', true],
  ['were not', false],
])('forms of the same kind and date keep their own answers, whether those without an answer %s', async (_, isDone) => {
  await save(5, { Id: instant(1) }, 'un');
  await synchronizeForms();
  for (const answer of ['deux', 'trois']) await save(5, { Id: instant(answer.length) }, answer);
  cut('CreatePatientStep', isDone);
  expect(await synchronizeForms()).toHaveLength(2);
  serveSteps();
  expect(await synchronizeForms()).toEqual([]);
  expect(steps.map(({ answer }) => answer).sort()).toEqual(['deux', 'trois', 'un']);
});

test.each([
  ['a colleague', 8],
  ['somebody in the same name', 7],
])('a field left blank on the device keeps what %s has answered since the form was created', async (_, by) => {
  await save(5, { Id: instant(1) }, '');
  cut('UpdatePatientStep', false);
  await synchronizeForms();
  Object.assign(steps[0], { answer: 'Fièvre', LastUpdateUserId: by });
  serveSteps();
  expect(await synchronizeForms()).toEqual([]);
  expect(steps).toMatchObject([{ answer: 'Fièvre' }]);
});

test('what a colleague has corrected since the answers arrived without a reply stays, and the form says so', async () => {
  await save(5, { Id: instant(1) }, 'TA 12');
  cut('UpdatePatientStep', true);
  await synchronizeForms();
  Object.assign(steps[0], { answer: 'TA 18', LastUpdateUserId: 8 });
  serveSteps();
  expect(await synchronizeForms()).toMatchObject([{ refusal: expect.stringContaining('collègue') }]);
  expect(steps).toMatchObject([{ answer: 'TA 18' }]);
  expect(await readWaitingForms(5)).toHaveLength(1);
});

test('answers that never arrived stay on the device when a colleague has closed the form created for them', async () => {
  await save(5, { Id: instant(1), State: 'CLOTURE' });
  cut('UpdatePatientStep', false);
  await synchronizeForms();
  steps[0].isClosed = true;
  serveSteps();
  expect(await synchronizeForms()).toMatchObject([{ refusal: expect.stringContaining('plus modifiable') }]);
  expect(await readWaitingForms(5)).toHaveLength(1);
});

test.each([
  ['answers to a question that the newest form has dropped stay on the device', 'Plimouf', 1, instant(1)],
  ['so do those to a form that was opened on the platform', 'Plimouf', 1, 1],
  ['what the form itself has proposed there keeps no answer back', '70', 0, instant(1)],
])('%s', async (_, answer, left, Id) => {
  steps = [aStep(5, '')];
  const { field, formula, singleStep } = templates;
  const proposed = field('a', 'text', 'A', { formula: formula('70'), calculateOnDisplay: 'yes' });
  await save(5, { Id, WorkflowInstance: singleStep([proposed, field('b', 'text', 'B')]) }, answer);
  const WorkflowInstance = { ...singleStep([field('b', 'text', 'B')]), WofklowInstanceVersionId: 2 };
  backEnd.answers.GetPatientStepWorkflow = () => ({ Id: 1, State: 'ENCOURS', WorkflowInstance });
  const refusals = (await synchronizeForms()).map(({ refusal }) => refusal);
  expect(refusals).toEqual(Array(left).fill(expect.stringContaining('ne demande plus « A »')));
  expect(await readWaitingForms(5)).toHaveLength(left);
});

test('a form that was closed without an answer is sent once, whatever its newest version no longer proposes', async () => {
  const { field, formula, singleStep } = templates;
  const proposed = field('c', 'text', 'C', { formula: formula('70'), calculateOnDisplay: 'yes' });
  const WorkflowInstance = singleStep([field('a', 'text', 'A'), proposed]);
  await saveToStorage(
    { Id: MOMENT, StepTypeId: 2, accountId: 7, State: 'CLOTURE', EffectiveDateTime: MOMENT, WorkflowInstance },
    { fGen_a_st1: 'Plimouf', fGen_c_st1: '70' },
    5,
  );
  cut('UpdatePatientStep', true);
  await synchronizeForms();
  serveSteps();
  expect(await synchronizeForms()).toEqual([]);
  expect(steps).toMatchObject([{ answer: 'Plimouf', isClosed: true }]);
});

test('forms saved and exported side by side, with a second tap, each reach their own patient once', async () => {
  await Promise.all([5, 5, 5, 6].map((patientId, index) => save(patientId, { Id: instant(index) }, `${index}`)));
  expect(await Promise.all([synchronizeForms(), synchronizeForms()])).toEqual([[], []]);
  expect(steps.map(({ patientId, answer }) => `${patientId}:${answer}`).sort()).toEqual(['5:0', '5:1', '5:2', '6:3']);
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
});

test('what is corrected while its form is being sent follows in the same export', async () => {
  await save(5, { Id: instant(1) }, '10 unités');
  const update = backEnd.answers.UpdatePatientStep;
  backEnd.answers.UpdatePatientStep = async (received) => {
    backEnd.answers.UpdatePatientStep = update;
    await save(5, { Id: instant(1) }, '8 unités');
    return update(received);
  };
  expect(await synchronizeForms()).toEqual([]);
  expect(steps).toMatchObject([{ answer: '8 unités' }]);
  expect(await readAllWaitingForms()).toEqual([]);
});

test('an export does not call unsent what its author has settled himself while the next form was being sent', async () => {
  await save(5, { Id: instant(1) });
  await save(5, { Id: instant(2) });
  const update = backEnd.answers.UpdatePatientStep;
  backEnd.answers.UpdatePatientStep = () => {
    backEnd.answers.UpdatePatientStep = (received) => {
      void takeTurn(5, async () => {
        await settle();
        await removeWaitingForms(5, ({ Id }) => Id === instant(1));
      });
      return update(received);
    };
    return NO_NETWORK;
  };
  expect(await synchronizeForms()).toEqual([]);
});

test('each request of an export names the account of its form, whichever is acted for meanwhile', async () => {
  await save(5, { Id: instant(1), accountId: 8 });
  await synchronizeForms();
  await save(5, { Id: instant(2), accountId: 7 });
  const create = backEnd.answers.CreatePatientStep;
  backEnd.answers.CreatePatientStep = (received) => {
    store.dispatch(setUserAgirAuNomDe(8));
    return create(received);
  };
  await synchronizeForms();
  expect(backEnd.received.map(({ headers }) => headers['x-claims-iddelegant']).join('')).toBe('888777');
});

test('a form that an older version saved without an account is sent once, in the professional’s own name', async () => {
  const PatientId = 5;
  const savedDatas = { fGen_a_st1: 'Plimouf' };
  const WorkflowInstance = anInstance('', 0);
  await writeEntry(KEYS.forms(PatientId), [{ Id: MOMENT, PatientId, StepTypeId: 2, WorkflowInstance, savedDatas }]);
  store.dispatch(setUserAgirAuNomDe(8));
  for (const _ of ['first', 'second']) expect(await synchronizeForms()).toEqual([]);
  expect(steps).toMatchObject([{ answer: 'Plimouf', listed: { CreatorId: 7 } }]);
});

test.each([
  [409, 'ERROR_MORE_THAN_ONE_ACTIVE_PATIENT_STEP', expect.stringContaining('déjà en cours')],
  [403, 'Délégation retirée.', 'Délégation retirée.'],
  [503, 'En maintenance.', undefined],
])('a form stays after the answer %i, which is a refusal or only a breakdown', async (status, Message, refusal) => {
  await save(5, { Id: instant(1) });
  backEnd.answers.CreatePatientStep = () => new Refusal(status, JSON.stringify({ Message }));
  expect(await synchronizeForms()).toMatchObject([{ refusal }]);
  expect(await readWaitingForms(5)).toHaveLength(1);
});

test('an export reaches the newest version of a form, but replaces no other answer of a colleague', async () => {
  steps = [aStep(5, 'avant', 1), aStep(5, 'avant', 2), aStep(5, 'du collègue', 2)];
  for (const Id of [1, 2, 3]) await save(5, { Id, WorkflowInstance: anInstance('avant', 1) });
  for (const _ of ['first', 'second']) {
    expect(await synchronizeForms()).toMatchObject([{ form: { Id: 3 }, refusal: expect.stringContaining('« A »') }]);
  }
  expect(steps.map(({ answer }) => answer)).toEqual(['Plimouf', 'Plimouf', 'du collègue']);
  expect(await readWaitingForms(5)).toMatchObject([{ Id: 3 }]);
});

describe('after a save whose answer was lost', () => {
  const opened = (): FilledStep => ({ Id: 1, accountId: 7, WorkflowInstance: anInstance('avant', 1) });
  const update = async (form: FilledStep, values: ValuesMap, move: Move = 'save') =>
    updatePlatformForm(form, await readStep(form.Id, form), values, move);
  beforeEach(() => {
    steps = [aStep(5, 'avant')];
    cut('UpdatePatientStep', true);
  });

  test.each([
    ['save', ['Plimouf', 'Plimou', 'Plimouf et plus'], { answer: 'Plimouf et plus', index: 1 }],
    ['next', ['Plimouf', 'Plimou', 'Plimouf et plus'], { answer: 'Plimouf et plus', index: 2 }],
    ['close', ['Plimouf', 'Plimouf'], { answer: 'Plimouf', isClosed: true }],
  ] as const)('a second "%s" adds only what was typed since', async (move, texts, stored) => {
    const form = opened();
    for (const text of texts.slice(0, -1))
      await expect(update(form, { fGen_a_st1: text }, move)).rejects.toThrow('Network');
    serveSteps();
    const saved = await update(form, { fGen_a_st1: texts.at(-1)! }, move);
    expect(saved).toMatchObject({ WofklowInstanceVersionId: steps[0].version });
    expect(steps).toMatchObject([stored]);
  });

  test('what is put back replaces what has arrived', async () => {
    const form = opened();
    await expect(update(form, { fGen_a_st1: 'Plimouf' })).rejects.toThrow('Network');
    serveSteps();
    await update(form, { fGen_a_st1: 'avant' });
    expect(steps).toMatchObject([{ answer: 'avant' }]);
  });

  test('a colleague’s newer answer stays until the user has been told of it', async () => {
    const form = opened();
    const saveAgain = () => update(form, { fGen_a_st1: 'la suite' });
    await expect(update(form, { fGen_a_st1: 'Plimouf' })).rejects.toThrow('Network');
    Object.assign(steps[0], { answer: 'du collègue', version: 3 });
    serveSteps();
    await expect(saveAgain()).rejects.toThrow('« A »');
    Object.assign(steps[0], { answer: 'corrigé', version: 4 });
    await expect(saveAgain()).rejects.toThrow('« A »');
    expect(steps).toMatchObject([{ answer: 'corrigé' }]);
    await saveAgain();
    expect(steps).toMatchObject([{ answer: 'la suite' }]);
  });

  test('what a colleague had answered before a merged save stays, if the answer to that save was lost', async () => {
    const form = opened();
    const tick = () => update(form, { fGen_a_st1: 'avant', fGen_b_st1: 'on' });
    Object.assign(steps[0], { answer: 'du collègue', version: 3 });
    serveSteps();
    cut('UpdatePatientStep', true);
    await expect(tick()).rejects.toThrow('Network');
    serveSteps();
    await tick();
    expect(steps).toMatchObject([{ answer: 'du collègue' }]);
  });

  test('a form that a colleague has closed takes no more answers', async () => {
    Object.assign(steps[0], { version: 3, isClosed: true });
    serveSteps();
    await expect(update(opened(), { fGen_a_st1: 'la suite' })).rejects.toThrow('plus modifiable');
  });

  test('an export sends what was typed since on the device', async () => {
    await save(5, opened());
    expect(await synchronizeForms()).toHaveLength(1);
    await save(5, opened(), 'Plimouf et plus');
    serveSteps();
    expect(await synchronizeForms()).toEqual([]);
    expect(steps).toMatchObject([{ answer: 'Plimouf et plus' }]);
  });
});

test.each([
  [{ fGen_a_st1: 'avant', fGen_b_st1: 'off', fGen_caché_st2: 'off' }, {}],
  [{ fGen_a_st1: 'off' }, { fGen_a_st1: 'off' }],
  [
    { fGen_a_st1: '', fGen_b_st1: 'on' },
    { fGen_a_st1: '', fGen_b_st1: 'on' },
  ],
])('of the values %j, %j were changed on the device', (values, changed) => {
  expect(getChangedAnswers(values, anInstance('avant', 1))).toEqual(changed);
});

test('what a field rewrites when it is shown was not changed on the device', () => {
  const { field, singleStep } = templates;
  const instance = singleStep([
    field('ref', 'userPickerLdap', 'Référent'),
    field('lieu', 'structurePicker', 'Lieu', { value: '[{"Label":"EHPAD"}]' }),
    field('medocs', 'trevia_BDPM_picker', '', { value: '[{"denomination":"Calmidol","datePresc":"2024-03-05"}]' }),
  ]);
  const shown = {
    fGen_ref_st1: '[]',
    fGen_lieu_st1: '[{"label":"EHPAD"}]',
    fGen_medocs_st1: '[{"Denomination":"Calmidol","DatePresc":"05/03/2024"}]',
  };
  expect(getChangedAnswers(shown, instance)).toEqual({});
  const chosen = { fGen_ref_st1: '[{"id":5}]', fGen_lieu_st1: '[]' };
  expect(getChangedAnswers({ ...shown, ...chosen }, instance)).toEqual(chosen);
});

test('a list that the phone can not read is never overwritten', async () => {
  await save(5, { Id: instant(1) });
  jest.mocked(AsyncStorage.getItem).mockRejectedValueOnce(new Error('Row too big to fit into CursorWindow'));
  await expect(save(5, { Id: instant(2) })).rejects.toThrow();
  expect(await readWaitingForms(5)).toMatchObject([{ Id: instant(1) }]);
});

test('a large form is kept in pieces, which go with it', async () => {
  const answer = 'TA < 10 '.repeat(120_000);
  await save(5, { Id: instant(1) }, answer);
  const stored = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  expect(Math.max(...stored.map(([, value]) => value!.length))).toBeLessThan(answer.length);
  expect((await readAllWaitingForms()).map(({ savedDatas }) => savedDatas.fGen_a_st1 === answer)).toEqual([true]);
  await save(5, { Id: instant(1) }, 'court');
  expect(await AsyncStorage.getAllKeys()).toEqual(['savedForm5']);
});

const service = new DataService();
const savePatients = (...ids: number[]) =>
  service.savePatientsToAsyncStorage(
    7,
    7,
    ids.map((Id) => ({ Id, FullName: 'Plimouf' })),
  );
const savedIds = async () => (await service.readPatientsFromAsyncStorage(7)).map(({ Id }) => Id);

test('after fourteen days a patient goes with his rights and his date, unless his forms wait', async () => {
  await savePatients(1, 2, 3);
  await service.saveStepRights(1, []);
  await save(2, { Id: instant(1) });
  jest.setSystemTime(Date.now() + 1);
  await savePatients(3);
  jest.setSystemTime(Date.now() + 14 * DAY);
  await service.cleanOlderCachedDatas(7);
  expect(await savedIds()).toEqual([2, 3]);
  expect((await AsyncStorage.getAllKeys()).filter((key) => key.endsWith('1'))).toEqual([]);
});

describe('each reading with network', () => {
  const phone = { Id: 3, Number: '0639980000' };
  const readAs = async (answer: unknown) => {
    backEnd.answers.GetPatientSearchByPatientId = () => answer;
    await readPatient(1).catch(() => undefined);
    await settle();
    return service.readPatientsFromAsyncStorage(7);
  };
  beforeEach(async () => {
    await service.savePatientsToAsyncStorage(7, 8, [
      { Id: 1, IsConsenting: true, MainPhone: { Id: 3, Number: '0639981111' } },
    ]);
    await service.saveStepRights(1, []);
    await save(1, { Id: instant(1) });
  });

  test('renews the copy of a saved patient, and its date', async () => {
    jest.setSystemTime(Date.now() + 13 * DAY);
    expect(await readAs({ Id: 1, IsConsenting: true, MainPhone: phone })).toMatchObject([
      { accountId: 8, MainPhone: phone },
    ]);
    expect((await service.getPatientDate(1))?.getTime()).toBeGreaterThan(Date.now() - DAY);
    await readPatient(2);
    expect(await AsyncStorage.getItem('patient2')).toBeNull();
  });

  test.each([
    ['a consent that was withdrawn', { Id: 1, IsConsenting: false }, 7, 0],
    ['an answer that says nothing of the consent', { Id: 1 }, 7, 1],
    ['a refusal', new Refusal(403, '{"Message":"Hors du cercle de soins"}'), 8, 0],
    ['a refusal to another account', new Refusal(403, '{"Message":"Hors du cercle de soins"}'), 7, 1],
    ['a gateway that refuses', new Refusal(403, '<html>'), 8, 1],
    ['a failure', new Refusal(500), 8, 1],
  ])('%s leaves the waiting forms, and deletes the copy only if it must', async (_, answer, account, left) => {
    store.dispatch(setUserAgirAuNomDe(account));
    expect(await readAs(answer)).toHaveLength(left);
    expect((await AsyncStorage.getAllKeys()).filter((key) => key.startsWith('patient'))).toHaveLength(3 * left);
    expect(await readWaitingForms(1)).toHaveLength(1);
  });
});

test('a saved patient who can not be read leaves the others', async () => {
  await savePatients(1, 2);
  await AsyncStorage.setItem('patient1', 'illisible');
  expect(await savedIds()).toEqual([2]);
});

test('the entries outlive a reset and a new pairing, but not another professional', async () => {
  await claimOfflineEntries('7');
  await savePatients(5);
  await save(5, { Id: instant(1) });
  await pairingRecord.forget();
  await claimOfflineEntries('7');
  expect([await savedIds(), (await readAllWaitingForms()).length]).toEqual([[5], 1]);
  await claimOfflineEntries('8');
  expect(await AsyncStorage.getAllKeys()).toEqual(['offlineOwner']);
});
