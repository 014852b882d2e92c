/** @jest-environment node */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { backEnd, NO_NETWORK, Refusal, type Reply } from '@/testing/backEnd';
import { createChance, seedsOfWalk } from '@/testing/chance';
import { startConnected } from '@/testing/startStore';
import { enterAnswers, templates, type ValuesMap } from '@/treviaform';
import { KEYS, writeEntry } from '../offline/offlineEntries';
import { synchronizeForms } from '../offline/synchronizeForms';
import type { FormRecord } from '../services/FormService.types';
import type { OpenedStep } from './form.rules';
import { getFormSource, isOnDevice } from './formSources';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const QUESTIONS = ['fGen_a_st1', 'fGen_b_st1'];
const TYPE = { Id: 2, Label: 'Suivi', Mode: 'Dossier' };
const PATIENT = { Id: 5, FullName: 'Mme Plimouf' };
const MINUTE = 60_000;

/** What the professional knows of a form that he has made. */
const createMemory = () => ({
  seen: new Set(['']),
  /** His answers that he has replaced on the platform. */
  past: new Set<string>(),
  /** The answers that a question may have in the end: his last one, and the last one from the web. */
  last: {} as Record<string, { mine: string[]; web?: string }>,
  isDeleted: false,
});

interface Served {
  Id: number;
  date: string;
  version: number;
  LastUpdateUserId?: number;
  values: ValuesMap;
}

const content = (values: ValuesMap, version: number) => ({
  ...templates.singleStep(
    ['a', 'b'].map((id) => templates.field(id, 'text', id, { value: values[`fGen_${id}_st1`] ?? '' })),
  ),
  WofklowInstanceVersionId: version,
});

const show = ({ WorkflowInstance: workflowInstance, savedDatas }: OpenedStep, entered: ValuesMap = {}) =>
  enterAnswers({ workflowInstance, savedDatas, isSaved: true, initializedData: {} }, entered);

/**
 * A professional makes forms without network, and corrects, deletes and exports them in any order, also while an export
 * runs. His secretary answers on the web in his name. Each form arrives once, and keeps the last answers.
 */
test.each(seedsOfWalk(40))('in walk %i each form of the device arrives once', async (seed) => {
  const { next, among } = createChance(seed);
  const store = startConnected();
  await AsyncStorage.clear();
  await writeEntry(KEYS.templates, [{ AppStepType: TYPE, WorkflowInstance: content({}, 0) }]);
  const memories = new Map<string, ReturnType<typeof createMemory>>();
  const served: Served[] = [];
  const story: string[] = [];
  const faults: string[] = [];
  const held: (() => void)[] = [];
  let isSteady = false;
  // Some platforms take old versions too: there, what arrives from the web during a request may be lost.
  const isStrict = seed % 2 === 1;

  /** The platform rounds the date of a form, which tells it from the others here. */
  const dateOf = (date: unknown) => String(date).replace(/\.\d+/, '');
  const memoryOf = ({ EffectiveDateTime }: FormRecord) => {
    const date = dateOf(EffectiveDateTime);
    if (!memories.has(date)) memories.set(date, createMemory());
    return memories.get(date)!;
  };
  const describe = ({ Id, date, version, LastUpdateUserId, values }: Served): FormRecord => ({
    Id,
    PatientId: PATIENT.Id,
    CreatorId: 7,
    StepTypeId: TYPE.Id,
    State: 'ENCOURS',
    EffectiveDateTime: date,
    LastUpdateUserId,
    LastUpdateDate: String(version),
    WorkflowInstance: content(values, version),
  });

  const replies: Record<string, Reply> = {
    CreatePatientStep: ({ body }) => {
      const date = dateOf((body as { effectiveDate: string }).effectiveDate);
      if (memoryOf({ Id: '', EffectiveDateTime: date }).isDeleted) faults.push(`${date} is created after its deletion`);
      const Id = 100 + served.length;
      served.push({ Id, date, version: 1000 + Id, values: {} });
      story.push(`${date} becomes ${Id}`);
      return { Id };
    },
    GetPatientSteps: () => served.map(describe),
    GetPatientStepWorkflow: ({ query }) => served.map(describe).find(({ Id }) => String(Id) === query.patientStepId),
    UpdatePatientStep: ({ body }) => {
      const { PatientStepId, WorkflowInstanceVersionId, Data } = body as Record<string, unknown>;
      const form = served.find(({ Id }) => Id === PatientStepId)!;
      if (isStrict && form.version !== WorkflowInstanceVersionId) return new Refusal(409);
      const { seen, past, isDeleted } = memoryOf(describe(form));
      if (isDeleted) faults.push(`${form.Id} is filled in after its deletion`);
      const values = JSON.parse(String(Data)) as ValuesMap;
      for (const question of QUESTIONS) {
        const [before, after] = [form.values[question] ?? '', values[question]];
        if (before !== after && !seen.has(before)) faults.push(`${before} is replaced unseen`);
        if (before !== after && past.has(after)) faults.push(`${after} comes back`);
      }
      story.push(`${form.Id} takes ${String(Data)}`);
      Object.assign(form, { values, version: form.version + 1, LastUpdateUserId: 7 });
      return { WorkflowInstanceVersionId: form.version };
    },
  };
  /** A request arrives at once or never; its answer comes late or never. */
  const answerLate =
    (reply: Reply): Reply =>
    async (received) => {
      const lost = isSteady ? '' : among(['', '', '', '', '', '', 'request', 'answer']);
      if (lost) story.push(`${received.name} loses its ${lost}`);
      const answer = lost === 'request' ? undefined : reply(received);
      await new Promise<void>((go) => held.push(go));
      return lost ? NO_NETWORK : answer;
    };
  backEnd.answers = Object.fromEntries(Object.entries(replies).map(([name, reply]) => [name, answerLate(reply)]));

  async function pass() {
    if (next() < 0.5) held.splice(Math.floor(next() * held.length), 1)[0]?.();
    jest.advanceTimersByTime(100);
    await new Promise((resolve) => setImmediate(resolve));
  }
  async function finish<Value>(work: Promise<Value>): Promise<Value | undefined> {
    let isDone = false;
    const done = work.catch(() => undefined).finally(() => (isDone = true));
    while (!isDone) await pass();
    return done;
  }

  let opened: { step: OpenedStep; entered: ValuesMap } | undefined;
  async function open(form: FormRecord) {
    const step = await finish(getFormSource(form).open({ ...form, PatientId: PATIENT.Id }));
    if (!step) return;
    opened = { step, entered: {} };
    const shown = show(step);
    for (const answer of Object.values(shown)) memoryOf(step).seen.add(answer);
    for (const answer of Object.values(step.contested ?? {})) memoryOf(step).seen.add(answer);
    story.push(`opens ${step.Id} of ${dateOf(step.EffectiveDateTime)} ${JSON.stringify(shown)}`);
  }
  async function save({ step, entered }: NonNullable<typeof opened>) {
    store.dispatch(setInternetConnection(next() < 0.8));
    const isKept = isOnDevice(step);
    const shown = show(step);
    const work = getFormSource(step).update(step, { ...step.savedDatas, ...show(step, entered) }, 'save');
    const isSaved = Boolean(await finish(work));
    store.dispatch(setInternetConnection(true));
    story.push(`saves ${step.Id} ${JSON.stringify(entered)} ${isKept ? 'on the device' : ''} ${isSaved}`);
    const { seen, past, last } = memoryOf(step);
    for (const answer of Object.values(step.contested ?? {})) seen.add(answer);
    for (const [question, answer] of Object.entries(entered).filter(([key, value]) => value !== shown[key])) {
      const { mine, web } = last[question] ?? { mine: [''] };
      if (isSaved && !isKept) mine.filter((one) => one && one !== answer).forEach((one) => past.add(one));
      last[question] = { mine: isSaved ? [answer] : [...mine, answer], web };
    }
    if (isSaved) opened = undefined;
  }

  for (let turn = 0; turn < 60 && faults.length === 0; turn += 1) {
    const act = next();
    if (act < 0.3) {
      for (let left = next() * 40; left > 0; left -= 1) await pass();
    } else if (act < 0.4) {
      story.push('exports');
      void synchronizeForms();
    } else if (act < 0.5) {
      const form = served[Math.floor(next() * served.length)];
      // A form whose creation got no answer is found again by its being blank.
      if (!form?.LastUpdateUserId || !isStrict) continue;
      const [question, web] = [among(QUESTIONS), `web${turn}`];
      Object.assign(form, { values: { ...form.values, [question]: web }, version: form.version + 1 });
      const { last } = memoryOf(describe(form));
      last[question] = { mine: last[question]?.mine ?? [''], web };
      story.push(`${web} is entered into ${question} of ${form.Id}`);
    } else if (opened && act < 0.8) {
      const [question, answer] = [among(QUESTIONS), next() < 0.3 ? '' : `mine${turn}`];
      opened.entered[question] = answer;
      memoryOf(opened.step).seen.add(answer);
    } else if (opened) {
      await save(opened);
    } else if (act < 0.6 && memories.size < 3) {
      jest.setSystemTime(Date.parse('2031-06-24T08:30:05.678Z') + (100 * seed + turn) * MINUTE);
      store.dispatch(setInternetConnection(false));
      await open(await getFormSource().create({ patient: PATIENT, stepTypeId: TYPE.Id, effectiveDate: new Date() }));
      store.dispatch(setInternetConnection(true));
    } else {
      const forms = (await finish(getFormSource().list(PATIENT.Id))) ?? [];
      const form = forms[Math.floor(next() * forms.length)];
      if (form && act < 0.68 && isOnDevice(form)) {
        const isDeleted = Boolean(
          await finish(
            getFormSource(form)
              .remove(form)
              .then(() => true),
          ),
        );
        memoryOf(form).isDeleted = isDeleted;
        story.push(`deletes ${form.Id} ${isDeleted}`);
      } else if (form) await open(form);
    }
  }

  isSteady = true;
  await finish(synchronizeForms());
  const left = (await finish(synchronizeForms())) ?? [];
  for (const [date, { last, isDeleted }] of memories) {
    const arrived = served.filter((form) => form.date === date);
    if (arrived.length > (isDeleted ? 0 : 1)) faults.push(`${date} has arrived ${arrived.length} times`);
    if (isDeleted || left.some(({ form }) => dateOf(form.EffectiveDateTime) === date)) continue;
    for (const [question, { mine, web }] of Object.entries(last)) {
      const answer = arrived[0]?.values[question] ?? '';
      if (![...mine, web].includes(answer)) faults.push(`${question} of ${date} is "${answer}"`);
    }
  }
  if (faults.length > 0) throw new Error([...faults, ...story].join('\n'));
});
