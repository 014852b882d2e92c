/** @jest-environment node */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { setInternetConnection } from '@/core/store/globalStatusSlice';
import { setUserAgirAuNomDe } from '@/core/store/userConnectionInfosSlice';
import { backEnd, NO_NETWORK } from '@/testing/backEnd';
import { createChance, seedsOfWalk } from '@/testing/chance';
import { startConnected } from '@/testing/startStore';
import { enterAnswers, templates, type ValuesMap } from '@/treviaform';
import { synchronizeForms } from '../offline/synchronizeForms';
import type { OpenedStep } from './form.rules';
import { getFormSource } from './formSources';

jest.mock('@/platform/build', () => jest.requireActual('@/testing/kestral'));

const { field, formula, singleStep } = templates;
const PEOPLE = [7, 8];
const QUESTIONS = ['fGen_a_st1', 'fGen_b_st1', 'fGen_n_st1'];

/** Remembers which answers each person has typed or seen. */
function createMemory() {
  const known = new Set<string>();
  return {
    add(person: number, answers: ValuesMap = {}) {
      for (const [question, answer] of Object.entries(answers)) known.add(`${person} ${question} ${answer}`);
    },
    has: (person: number, question: string, answer: string) => !answer || known.has(`${person} ${question} ${answer}`),
  };
}

/**
 * Two people open one form, type, save and lose the network in any order. The platform takes old versions. Nobody may
 * replace an answer that he hasn't seen, or find his own missing after he was told that it is saved.
 */
test.each(seedsOfWalk(40))('in walk %i no answer is lost', async (seed) => {
  const { next, among } = createChance(seed);
  const store = startConnected();
  await AsyncStorage.clear();
  const [typed, seen] = [createMemory(), createMemory()];
  const opened = new Map<number, { step: OpenedStep; entered: ValuesMap }>();
  const platform = { values: {} as ValuesMap, version: 1, by: 0 };
  const story: string[] = [];
  const faults: string[] = [];
  let lost = '';

  const aField = (id: string, rest = {}) =>
    field(id, 'text', id, { value: platform.values[`fGen_${id}_st1`] ?? '', ...rest });
  backEnd.answers = {
    GetPatientStepWorkflow: () => {
      const fields = [aField('a'), aField('b'), aField('n'), aField('double', { formula: formula('$n * 2') })];
      const WorkflowInstance = { ...singleStep(fields), WofklowInstanceVersionId: platform.version };
      return { Id: 1, PatientId: 5, State: 'ENCOURS', LastUpdateUserId: platform.by, WorkflowInstance };
    },
    UpdatePatientStep: ({ body, headers }) => {
      if (lost === 'request') return NO_NETWORK;
      platform.by = Number(headers['x-claims-iddelegant']);
      const sent = JSON.parse((body as { Data: string }).Data) as ValuesMap;
      for (const question of QUESTIONS) {
        const [before, after] = [platform.values[question] ?? '', sent[question]];
        if (before === after) continue;
        if (!typed.has(platform.by, question, after)) faults.push(`${after} comes back`);
        if (!seen.has(platform.by, question, before)) faults.push(`${before} is replaced unseen`);
      }
      Object.assign(platform, { values: sent, version: platform.version + 1 });
      return lost === 'answer' ? NO_NETWORK : { WorkflowInstanceVersionId: platform.version };
    },
  };

  const compute = ({ step, entered }: { step: OpenedStep; entered: ValuesMap }) =>
    enterAnswers(
      { workflowInstance: step.WorkflowInstance, savedDatas: step.savedDatas, isSaved: true, initializedData: {} },
      entered,
    );

  for (let turn = 0; turn < 40; turn += 1) {
    const person = among(PEOPLE);
    const form = opened.get(person);
    const act = next();
    lost = among(['', '', '', 'request', 'answer']);
    store.dispatch(setInternetConnection(!form || act < 0.9));
    store.dispatch(setUserAgirAuNomDe(person));
    if (!form && act < 0.3) {
      story.push(`export ${lost}`);
      await synchronizeForms();
    } else if (!form) {
      const step = await getFormSource().open({ Id: 1, PatientId: 5 });
      opened.set(person, { step, entered: {} });
      const shown = compute({ step, entered: {} });
      seen.add(person, shown);
      seen.add(person, step.contested);
      story.push(`${person} opens ${JSON.stringify(shown)}`);
    } else if (act < 0.5) {
      const question = among(QUESTIONS);
      form.entered[question] = next() < 0.2 ? '' : `${person}${turn}`;
      for (const memory of [typed, seen]) memory.add(person, form.entered);
      story.push(`${person} types ${form.entered[question]} into ${question}`);
    } else {
      story.push(`${person} saves ${act < 0.9 ? lost : 'without network'}`);
      const values = { ...form.step.savedDatas, ...compute(form) };
      const shown = compute({ ...form, entered: {} });
      const isSaved = await getFormSource()
        .update(form.step, values, 'save')
        .then(() => true)
        .catch(() => false);
      seen.add(person, form.step.contested);
      if (!isSaved) continue;
      opened.delete(person);
      const missing = Object.entries(form.entered).filter(
        ([question, answer]) => answer !== shown[question] && answer !== platform.values[question],
      );
      if (act < 0.9 && missing.length > 0) faults.push(`${JSON.stringify(missing)} is missing`);
    }
    if (faults.length > 0) throw new Error([...faults, ...story].join('\n'));
  }
});
